import { notifications } from '@/platform/notifications';
import type { NotificationResponse } from '@/platform/notifications.types';

export const NOTICE_ALERT_KIND = 'account-notice';

async function dismissWhere(isMeant: (noticeId: string) => boolean): Promise<void> {
  const shown = await notifications.presented();
  await Promise.all(
    shown
      .filter(({ data }) => data.kind === NOTICE_ALERT_KIND && isMeant(String(data.noticeId)))
      .map(({ id }) => notifications.dismiss(id)),
  );
}

/** Takes the alerts of account notices off the phone's tray. Rejects when the phone refuses. */
export const dismissNoticeAlerts = () => dismissWhere(() => true);

/** Takes all alerts off the tray but those of these notices. */
export const dismissOtherNoticeAlerts = (noticeIds: readonly string[]) =>
  dismissWhere((id) => !noticeIds.includes(id));

/** The address of the notice whose alert was tapped; none for notifications of other services. */
export function noticeAlertUrl(response: NotificationResponse | null | undefined) {
  const { kind, noticeId } = response?.data ?? {};
  return kind === NOTICE_ALERT_KIND && typeof noticeId === 'string'
    ? (`/notifications/${noticeId}` as const)
    : null;
}
