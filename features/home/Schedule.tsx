import { useState } from 'react';
import { useSession } from '@/backend/session/sessionStore';
import { unbroken } from '@/presentation/unbroken';
import { useTeacherClasses } from '@/records/classes/useTeacherClasses';
import { useActiveWorkspaceState } from '@/records/workspaces/useWorkspaces';
import { EmptyState } from '@/screenkit/emptyStates/EmptyState';
import { Screen } from '@/screenkit/page/Screen';
import { viewedYearId } from './overview/viewedYearId';
import { ScheduleHeader } from './timetable/ScheduleHeader';
import { ScheduleView } from './timetable/ScheduleView';

/** When the teacher's classes meet, day by day. */
export function Schedule() {
  const userId = useSession()?.user?.id ?? null;
  const { workspace, loading: isWorkspaceLoading } = useActiveWorkspaceState();
  const { error, loading, retry, ...classes } = useTeacherClasses(userId, null, {
    reportErrors: false,
  });
  const yearId = viewedYearId(classes);
  const workspaceId = workspace?.id ?? null;
  const year = classes.schoolYearLabel && unbroken(classes.schoolYearLabel);
  const pending = loading || isWorkspaceLoading;
  const turn = useTurn(pending ? null : `${workspaceId} ${yearId}`);
  const context = [workspace?.name, year].filter(Boolean).join(' · ');

  if (error !== null) {
    return (
      <Screen header={<ScheduleHeader context={context} />}>
        <EmptyState
          placement="screen"
          mascot="thinking"
          title="Couldn't load your schedule"
          body="Your class records are still saved on this device. Try loading them again."
          actionLabel="Try Again"
          onAction={retry}
        />
      </Screen>
    );
  }
  return (
    <ScheduleView
      key={turn}
      classes={classes}
      yearId={yearId}
      workspaceId={workspaceId}
      context={context}
      pending={pending}
    />
  );
}

/**
 * Counts the changes of what is shown. To learn what it is, is no change: the teacher may have chosen a
 * day before.
 */
function useTurn(shown: string | null): number {
  const [latest, setLatest] = useState({ shown, turn: 0 });
  if (shown !== null && shown !== latest.shown) {
    setLatest({ shown, turn: latest.shown === null ? 0 : latest.turn + 1 });
  }
  return latest.turn;
}
