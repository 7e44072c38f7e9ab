import { create } from 'zustand';
import { makeRevertingSetting } from './revertingSetting';

export const NOTICE_ALERT_TYPES = ['security', 'school', 'announcement'] as const;

export type NoticeAlertType = (typeof NOTICE_ALERT_TYPES)[number];

type NoticeAlerts = Record<NoticeAlertType, boolean>;

type NoticeAlertState = NoticeAlerts & {
  error: string | null;
  setAlert: (type: NoticeAlertType, on: boolean) => void;
  hydrate: () => Promise<void>;
  clear: () => Promise<void>;
};

const ALL_ON: NoticeAlerts = { security: true, school: true, announcement: true };

/** Which kinds of account notice may ring the phone. */
export const useNoticeAlertPrefs = create<NoticeAlertState>((set, get) => {
  const setting = makeRevertingSetting<NoticeAlerts>({
    key: 'elom.notice-alerts',
    defaults: ALL_ON,
    failure: 'Could not save notification preferences. Please try again.',
    publish: set,
  });
  return {
    ...ALL_ON,
    error: null,
    setAlert(type, on) {
      const { security, school, announcement } = get();
      setting.change({ security, school, announcement, [type]: on });
    },
    hydrate: () =>
      setting.read((text) => {
        const stored = JSON.parse(text ?? '{}') as Partial<Record<NoticeAlertType, unknown>>;
        return {
          security: stored.security !== false,
          school: stored.school !== false,
          announcement: stored.announcement !== false,
        };
      }),
    clear: setting.clear,
  };
});

export function noticeAlertType(kind: string): NoticeAlertType {
  switch (kind) {
    case 'sign_in':
    case 'password_changed':
    case 'password_set':
    case 'email_changed':
      return 'security';
    case 'school_joined':
    case 'school_left':
    case 'join_rejected':
      return 'school';
    default:
      return 'announcement';
  }
}
