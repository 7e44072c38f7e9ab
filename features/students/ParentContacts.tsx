/*
 * Shows the contacts page for the learner and class in the route, or a notice while there is no
 * active workspace. Route parameters are plain text, so `fromDraft` is checked before it counts as
 * a draft.
 */
import { useLocalSearchParams } from 'expo-router';
import { useActiveWorkspaceState } from '@/records/workspaces/useWorkspaces';
import { NoWorkspace } from '@/screenkit/emptyStates/NoWorkspace';
import { useBackOr } from '@/screenkit/page/useBackOr';
import { ContactsPage, type Draft } from './contacts/ContactsPage';

/**
 * Typed as unknown so that `includes` accepts any parameter, while `satisfies` still checks the
 * entries. 'report' passes; a missing or unknown value ends as null.
 */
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
  const back = useBackOr('/messages');
  if (!workspace) {
    return (
      <NoWorkspace
        title="Contacts"
        onBack={back}
        loading={loading}
        skeleton={{ variant: 'contact', count: 2 }}
        body="Open the expanded menu from Home to choose a workspace for contacts."
      />
    );
  }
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
