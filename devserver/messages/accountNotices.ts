import type { AccountNoticeKind } from '@/domain/messages/accountNotices';
import type { Records } from '../backend';
import type { WireRow } from '../store/wireRows';

type Wording = { title: string; body: string };

/** The texts for apps that don't know a kind; the others have words of their own. */
const WORDINGS: Record<Exclude<AccountNoticeKind, 'announcement'>, Wording> = {
  sign_in: { title: 'New sign-in', body: 'Your account was used on another device.' },
  password_changed: { title: 'Password changed', body: 'The password of your account is new.' },
  password_set: { title: 'Password added', body: 'Your account has a password now.' },
  email_changed: { title: 'Email changed', body: 'Your account has a new email address.' },
  school_joined: { title: 'School joined', body: 'You are a member of a school now.' },
  school_left: { title: 'School left', body: 'You are no longer a member of a school.' },
  join_rejected: { title: 'Request not approved', body: 'A school did not approve your request.' },
};

export function addNotice(
  { store, clock, newId }: Records,
  userId: string,
  /** Any text: a newer server may have kinds that the app doesn't know. */
  kind: string,
  details: Record<string, unknown>,
  wording: Partial<Wording> = {},
): WireRow<'account_notices'> {
  const now = clock.iso();
  const words = Object.hasOwn(WORDINGS, kind)
    ? WORDINGS[kind as keyof typeof WORDINGS]
    : { title: 'ELOM', body: '' };
  const notice = {
    id: newId(),
    profile_id: userId,
    kind,
    ...words,
    ...wording,
    details,
    created_at: now,
    updated_at: now,
    deleted_at: null,
  };
  store.put('account_notices', notice);
  return notice;
}
