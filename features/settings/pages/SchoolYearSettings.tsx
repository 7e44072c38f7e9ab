import { StyleSheet } from 'react-native';
import { useSession } from '@/backend/session/sessionStore';
import { NamedGroup } from '@/presentation/NamedGroup';
import { SettingsChoice } from '@/presentation/settings/SettingsChoice';
import { SettingsRow } from '@/presentation/settings/SettingsRow';
import { SettingsRows } from '@/presentation/settings/SettingsRows';
import { usePresentation } from '@/presentation/usePresentation';
import { useTeacherClasses } from '@/records/classes/useTeacherClasses';
import { useAcademicViewStore, useViewedSchoolYear } from '@/records/preferences/academicViewStore';
import { useActiveWorkspace } from '@/records/workspaces/useWorkspaces';
import { useSaving } from '@/screenkit/forms/useSaving';
import { Note } from '@/screenkit/notices/Note';
import { SkeletonList } from '@/screenkit/skeletons/SkeletonList';
import { Page } from './Page';
import { sectionAddress } from './sections';

const FAILED = { message: 'Could not save the school year. Please try again.' };

export function SchoolYearSettings() {
  const { text } = usePresentation();
  const workspace = useActiveWorkspace();
  const { schoolYears, loading } = useTeacherClasses(useSession()?.user?.id ?? null);
  const storedId = useViewedSchoolYear(workspace?.id ?? null);
  const setYear = useAcademicViewStore((state) => state.setYear);
  const { busy, save } = useSaving();
  // A year that a sync has removed is followed by the active one.
  const viewedId = schoolYears.some(({ id }) => id === storedId) ? storedId : null;
  const isDisabled = busy || loading || !workspace;
  const view = (yearId: string | null) => () => {
    if (workspace)
      void save(
        () => setYear(workspace.id, yearId),
        () => FAILED,
      );
  };

  // The latest year comes first.
  const activeIndex = schoolYears.findIndex(({ isActive }) => isActive);
  const inactive = (index: number) => (index < activeIndex ? 'Upcoming' : 'Previous school year');

  return (
    <Page title="School Year" parent={sectionAddress('workspace')}>
      <SettingsRows
        label="Records in view"
        description="This choice applies across the current workspace on this device."
      >
        <SettingsRow
          icon="workspace"
          label={workspace?.name ?? 'Workspace unavailable'}
          nativeLabel={workspace !== null}
          subtitle={workspace?.isPersonal ? 'Personal workspace' : 'School workspace'}
        />
      </SettingsRows>
      <NamedGroup label={text('School Year')} aria-busy={busy} style={busy && styles.untouchable}>
        <SettingsRows>
          <SettingsChoice
            label="Follow active school year"
            description="Use the year currently active in this workspace."
            selected={viewedId === null}
            disabled={isDisabled}
            onPress={view(null)}
          />
          {schoolYears.map(({ id, label, isActive }, index) => (
            <SettingsChoice
              key={id}
              label={label}
              nativeLabel
              description={isActive ? 'Active school year' : inactive(index)}
              selected={viewedId === id}
              disabled={isDisabled}
              onPress={view(id)}
            />
          ))}
        </SettingsRows>
      </NamedGroup>
      {loading && <SkeletonList variant="row" count={2} label="Loading saved school years…" />}
      {!loading && schoolYears.length === 0 && (
        <Note>School years will appear after this workspace syncs.</Note>
      )}
      <Note>
        Viewing an earlier year does not change the active year or move any records. New classes use
        the active school year.
      </Note>
      <Note>School administrators manage school years in the web portal.</Note>
    </Page>
  );
}

const styles = StyleSheet.create({ untouchable: { pointerEvents: 'none' } });
