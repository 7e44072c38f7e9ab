import { useRouter } from 'expo-router';
import { useSession } from '@/backend/session/sessionStore';
import { SettingsRow } from '@/presentation/settings/SettingsRow';
import { SettingsGroup, SettingsRows } from '@/presentation/settings/SettingsRows';
import { useTeacherClasses } from '@/records/classes/useTeacherClasses';
import { useActiveWorkspace } from '@/records/workspaces/useWorkspaces';
import { Note } from '@/screenkit/notices/Note';
import { Page } from './Page';
import { type SettingsSection, sectionAddress } from './sections';

export function WorkspaceSettings() {
  const router = useRouter();
  const workspace = useActiveWorkspace();
  const { schoolYearLabel } = useTeacherClasses(useSession()?.user?.id ?? null);
  const openSection = (section: SettingsSection) => () => router.push(sectionAddress(section));

  return (
    <Page title="Workspace Settings">
      <SettingsGroup
        label="Current workspace"
        description="These settings follow the workspace selected in Menu."
      />
      <SettingsRows>
        <SettingsRow
          icon={workspace?.isPersonal ? 'student' : 'school'}
          label={workspace?.name ?? 'Workspace unavailable'}
          nativeLabel={workspace !== null}
          subtitle={workspace?.isPersonal ? 'Personal Workspace' : 'School Workspace'}
        />
      </SettingsRows>

      <SettingsGroup label="Academic" />
      <SettingsRows>
        <SettingsRow
          icon="date"
          label="School Year"
          subtitle={schoolYearLabel ?? 'Not synced yet'}
          onPress={openSection('school-year')}
        />
        <SettingsRow
          icon="grading-system"
          label="Grading System"
          subtitle="Grading periods and weights by class"
          onPress={openSection('grading')}
        />
        <SettingsRow
          icon="thresholds"
          label="Academic Thresholds"
          subtitle="Attendance and grade alert rules"
          onPress={() => router.push('/thresholds')}
        />
      </SettingsRows>

      <SettingsGroup label="Communication" />
      <SettingsRows>
        <SettingsRow
          icon="guardian"
          label="Message Delivery"
          subtitle="Default channels and timing for parent/guardian messages"
          onPress={openSection('delivery')}
        />
      </SettingsRows>

      <SettingsGroup label="School access" />
      <SettingsRows>
        <SettingsRow
          icon="school"
          label="Join a School"
          subtitle="Use your school’s join code"
          onPress={() => router.push('/join-school')}
        />
      </SettingsRows>
      <Note>
        Switch workspaces from the expanded Menu. Joining a school keeps your personal workspace and
        saved records.
      </Note>
    </Page>
  );
}
