import { useEffect, useEffectEvent } from 'react';
import { appLifecycle } from '@/platform/appLifecycle';
import { makeOrderedWork } from '@/platform/orderedWork';
import { currentDatabaseName } from '@/records/database';
import { useTappedNotifications } from '@/shell/signedIn/useTappedNotifications';
import { useAccountNotices } from '../notices/useAccountNotices';
import { dismissOtherNoticeAlerts, noticeAlertUrl } from './noticeAlerts';
import { raiseNoticeAlerts } from './raiseNoticeAlerts';

const inTurn = makeOrderedWork();

function ignoreFailure() {
  // Alerts are an extra: the notices stand in the inbox, and the next change of them tries again.
}

/** Rings for new notices of the account while its records are open, and opens those tapped. */
export function useNoticeAlerts(isReady: boolean): void {
  const { loading, error, notices } = useAccountNotices({ reportErrors: false, isReady });
  const isRead = !loading && error === null;
  const latest = useEffectEvent(() => notices);

  // biome-ignore lint/correctness/useExhaustiveDependencies: each new list may ring
  useEffect(() => {
    if (!isRead) return;
    // By its turn the teacher may have signed out, and somebody else may hold the phone.
    const account = currentDatabaseName();
    const isOpen = () => currentDatabaseName() === account;
    inTurn(() => raiseNoticeAlerts(latest(), isOpen)).catch(ignoreFailure);
  }, [isRead, notices]);

  useEffect(() => {
    if (!isRead) return;
    return appLifecycle.subscribe((isActive) => {
      if (!isActive) return;
      const unread = latest().filter((notice) => notice.unread);
      dismissOtherNoticeAlerts(unread.map(({ id }) => id)).catch(ignoreFailure);
    });
  }, [isRead]);

  useTappedNotifications(isReady, noticeAlertUrl);
}
