import { useSession } from '@/backend/session/sessionStore';
import { SettingsLink } from '@/presentation/settings/SettingsLink';
import { SettingsRow } from '@/presentation/settings/SettingsRow';
import { SettingsRows } from '@/presentation/settings/SettingsRows';
import { useTeacherClasses } from '@/records/classes/useTeacherClasses';
import { useActiveWorkspace } from '@/records/workspaces/useWorkspaces';
import { Note } from '@/screenkit/notices/Note';
import { Page } from './Page';
import { sectionAddress } from './sections';

export function WorkspaceSettings() {
  const workspace = useActiveWorkspace();
  const { schoolYearLabel } = useTeacherClasses(useSession()?.user?.id ?? null);

  return (
    <Page title="Workspace Settings">
      <SettingsRows
        label="Current workspace"
        description="These settings follow the workspace selected in Menu."
      >
        <SettingsRow
          icon={workspace?.isPersonal ? 'student' : 'school'}
          label={workspace?.name ?? 'Workspace unavailable'}
          nativeLabel={workspace !== null}
          subtitle={workspace?.isPersonal ? 'Personal Workspace' : 'School Workspace'}
        />
      </SettingsRows>

      <SettingsRows label="Academic">
        <SettingsLink
          icon="date"
          label="School Year"
          subtitle={schoolYearLabel ?? 'Not synced yet'}
          to={sectionAddress('school-year')}
        />
        <SettingsLink
          icon="grading-system"
          label="Grading System"
          subtitle="Grading periods and weights by class"
          to={sectionAddress('grading')}
        />
        <SettingsLink
          icon="thresholds"
          label="Academic Thresholds"
          subtitle="Attendance and grade alert rules"
          to="/thresholds"
        />
      </SettingsRows>

      <SettingsRows label="Communication">
        <SettingsLink
          icon="guardian"
          label="Message Delivery"
          subtitle="Default channels and timing for parent/guardian messages"
          to={sectionAddress('delivery')}
        />
      </SettingsRows>

      <SettingsRows label="School access">
        <SettingsLink
          icon="school"
          label="Join a School"
          subtitle="Use your school’s join code"
          to="/join-school"
        />
      </SettingsRows>
      <Note>
        Switch workspaces from the expanded Menu. Joining a school keeps your personal workspace and
        saved records.
      </Note>
    </Page>
  );
}
