import { useLocalSearchParams, useRouter } from 'expo-router';
import { useState } from 'react';
import { useSession } from '@/backend/session/sessionStore';
import type { QueueSummary } from '@/domain/messages/queueRequests';
import { useActiveWorkspaceState } from '@/records/workspaces/useWorkspaces';
import { NoWorkspace } from '@/screenkit/emptyStates/NoWorkspace';
import { useBackOr } from '@/screenkit/page/useBackOr';
import { AlertComposer } from './composer/alert/AlertComposer';
import { QueueConfirmation } from './composer/QueueConfirmation';
import { ReportComposer } from './composer/report/ReportComposer';

type Mode = 'report' | 'alert';

/** Prepares a report or an alert to parents and guardians, and tells what became of it. */
export function SendMessage() {
  const router = useRouter();
  const back = useBackOr('/messages');
  const { workspace, loading } = useActiveWorkspaceState();
  const { mode: givenMode, flagId } = useLocalSearchParams<{ mode?: string; flagId?: string }>();
  const mode = givenMode === 'alert' ? 'alert' : 'report';
  const [result, setResult] = useState<{ workspaceId: string; summary: QueueSummary } | null>(null);

  if (!workspace) {
    const isAlert = mode === 'alert';
    return (
      <NoWorkspace
        title={isAlert ? 'Send Alert' : 'Send Report'}
        onBack={back}
        loading={loading}
        skeleton={{ variant: isAlert ? 'risk' : 'report', count: 4 }}
        body="Choose a workspace before preparing a parent/guardian message."
      />
    );
  }
  return (
    <>
      <MessageComposer
        key={`${workspace.id}:${mode}`}
        mode={mode}
        initialFlagId={typeof flagId === 'string' && flagId !== '' ? flagId : null}
        onQueued={(summary) => setResult({ workspaceId: workspace.id, summary })}
        onClose={back}
      />
      <QueueConfirmation
        summary={result?.workspaceId === workspace.id ? result.summary : null}
        onClose={() => {
          setResult(null);
          // Message Tracking may lie beneath already.
          router.dismissTo('/messages');
        }}
      />
    </>
  );
}

type MessageComposerProps = {
  mode: Mode;
  initialFlagId: string | null;
  onQueued: (summary: QueueSummary) => void;
  onClose: () => void;
};

function MessageComposer({ mode, initialFlagId, ...ends }: MessageComposerProps) {
  const teacherId = useSession()?.user?.id ?? null;
  return mode === 'alert' ? (
    <AlertComposer {...ends} teacherId={teacherId} initialFlagId={initialFlagId} />
  ) : (
    <ReportComposer {...ends} teacherId={teacherId} />
  );
}
