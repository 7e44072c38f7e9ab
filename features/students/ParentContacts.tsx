import { useLocalSearchParams } from 'expo-router';
import { usePresentation } from '@/presentation/usePresentation';
import { useActiveWorkspaceState } from '@/records/workspaces/useWorkspaces';
import { EmptyState } from '@/screenkit/emptyStates/EmptyState';
import { ScreenHeader } from '@/screenkit/headers/ScreenHeader';
import { goToTab } from '@/screenkit/page/goToTab';
import { Screen } from '@/screenkit/page/Screen';
import { useBackOr } from '@/screenkit/page/useBackOr';
import { SkeletonList } from '@/screenkit/skeletons/SkeletonList';
import { ContactsPage, type Draft } from './contacts/ContactsPage';

const DRAFTS: readonly unknown[] = ['report', 'alert'] satisfies Draft[];

/** The parents and guardians of a learner, in the active workspace. */
export function ParentContacts() {
  const { workspace, loading } = useActiveWorkspaceState();
  const {
    studentId = '',
    classId = '',
    fromDraft,
  } = useLocalSearchParams<{
    studentId?: string;
    classId?: string;
    fromDraft?: string;
  }>();
  if (!workspace) return <NoWorkspace loading={loading} />;
  return (
    <ContactsPage
      // A form that is open belongs to the workspace before.
      key={workspace.id}
      studentId={studentId}
      classId={classId}
      draft={DRAFTS.includes(fromDraft) ? (fromDraft as Draft) : null}
    />
  );
}

function NoWorkspace({ loading }: { loading: boolean }) {
  const { text } = usePresentation();
  return (
    <Screen header={<ScreenHeader title={text('Contacts')} onBack={useBackOr('/messages')} />}>
      {loading ? (
        <SkeletonList variant="contact" count={2} label="Opening workspace" />
      ) : (
        <EmptyState
          placement="screen"
          title="Choose a workspace"
          body="Open the expanded menu from Home to choose a workspace for contacts."
          actionLabel="Open Home"
          onAction={() => goToTab('/')}
        />
      )}
    </Screen>
  );
}
