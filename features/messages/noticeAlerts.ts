import { notifications } from '@/platform/notifications';

export const NOTICE_ALERT_KIND = 'account-notice';

/** Takes the alerts of account notices off the phone's tray. Rejects when the phone refuses. */
export async function dismissNoticeAlerts(): Promise<void> {
  const shown = await notifications.presented();
  await Promise.all(
    shown
      .filter(({ data }) => data.kind === NOTICE_ALERT_KIND)
      .map(({ id }) => notifications.dismiss(id)),
  );
}
