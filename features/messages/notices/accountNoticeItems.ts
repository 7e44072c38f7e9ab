import { type AccountNoticeKind, isAccountNoticeKind } from '@/domain/messages/accountNotices';
import { describeDevice } from '@/domain/messages/describeDevice';
import type { AccountNotice } from '@/records/models';

type NoticeLabel = 'Security' | 'School' | 'Announcement';

type NoticeAction = { label: string; href: '/login-security' | '/join-school' };

/** A notice of the account, ready to show. */
export type AccountNoticeItem = {
  id: string;
  /** "other" for a kind that the app doesn't know. */
  kind: AccountNoticeKind | 'other';
  tone: 'brand' | 'success';
  label: NoticeLabel;
  chip: 'warning' | 'success' | 'info';
  title: string;
  body: string;
  /** The values for "{0}" and the like in title and body. */
  values: string[];
  /** Title and body are the server's own, to be shown as they are; otherwise they are templates. */
  verbatim: boolean;
  /** When it happened, in epoch milliseconds. */
  at: number;
  action: NoticeAction | null;
  facts: { label: string; value: string }[];
  unread: boolean;
};

export type NoticeRow = Pick<
  AccountNotice,
  'id' | 'kind' | 'title' | 'body' | 'details' | 'createdAt'
>;

type NoticeCopy = Pick<AccountNoticeItem, 'tone' | 'label' | 'title' | 'body' | 'action'>;

const REVIEW_SECURITY: NoticeAction = {
  label: 'Review Login and Security',
  href: '/login-security',
};

const COPY: Record<Exclude<AccountNoticeKind, 'announcement'>, NoticeCopy> = {
  sign_in: {
    tone: 'brand',
    label: 'Security',
    title: 'New sign-in',
    body: 'Your account was signed in on another device. If this was not you, change your password.',
    action: REVIEW_SECURITY,
  },
  password_changed: {
    tone: 'brand',
    label: 'Security',
    title: 'Password changed',
    body: 'Your password was changed. If this was not you, change it again now.',
    action: REVIEW_SECURITY,
  },
  password_set: {
    tone: 'success',
    label: 'Security',
    title: 'Password added',
    body: 'You can now sign in with your email and password.',
    action: REVIEW_SECURITY,
  },
  email_changed: {
    tone: 'brand',
    label: 'Security',
    title: 'Email changed',
    body: 'Your sign-in email is now {0}. If this was not you, contact your school administrator.',
    action: REVIEW_SECURITY,
  },
  school_joined: {
    tone: 'success',
    label: 'School',
    title: 'Joined {0}',
    body: 'You can now teach in {0}. Its classes appear after your next sync.',
    action: null,
  },
  school_left: {
    tone: 'brand',
    label: 'School',
    title: 'Access to {0} ended',
    body: 'Your membership in {0} is no longer active. Records you saved there stay with the school.',
    action: null,
  },
  join_rejected: {
    tone: 'brand',
    label: 'School',
    title: 'Request not approved',
    body: 'Your request to join {0} was not approved. Ask its administrator for help.',
    action: { label: 'Join a School', href: '/join-school' },
  },
};

const CHIPS = { Security: 'warning', School: 'success', Announcement: 'info' } as const;

type Details = NoticeRow['details'];

/** Details come from the server and may hold anything: only a text with something in it counts. */
function detail(details: Details, name: string): string | null {
  const value = details[name];
  return typeof value === 'string' && value.trim() !== '' ? value : null;
}

type Wording = NoticeCopy & Pick<AccountNoticeItem, 'kind' | 'values' | 'verbatim'>;

function wordingOf({ kind, title, body, details }: NoticeRow): Wording {
  if (!isAccountNoticeKind(kind) || kind === 'announcement') {
    return {
      kind: kind === 'announcement' ? kind : 'other',
      tone: 'brand',
      label: 'Announcement',
      title,
      body,
      action: null,
      values: [],
      verbatim: true,
    };
  }
  const copy = COPY[kind];
  const value = detail(details, kind === 'email_changed' ? 'email' : 'school_name');
  if (value === null && `${copy.title}${copy.body}`.includes('{0}')) {
    return { ...copy, kind, title, body, values: [], verbatim: true };
  }
  return { ...copy, kind, values: value === null ? [] : [value], verbatim: false };
}

function factsOf({ kind, details }: NoticeRow): AccountNoticeItem['facts'] {
  const facts = [
    ['Device', kind === 'sign_in' ? describeDevice(detail(details, 'user_agent')) : null],
    ['Email', detail(details, 'email')],
    ['School', detail(details, 'school_name')],
    ['From', detail(details, 'author_name')],
  ] as const;
  return facts.flatMap(([label, value]) => (value === null ? [] : { label, value }));
}

type InboxState = { readIds: ReadonlySet<string>; hiddenIds: ReadonlySet<string> };

/** The notices that the teacher sees: not the deleted ones, nor the sign-in of this very session. */
export function accountNoticeItems(
  notices: readonly NoticeRow[],
  sessionId: string | null,
  { readIds, hiddenIds }: InboxState,
): AccountNoticeItem[] {
  const isOwnSignIn = ({ kind, details }: NoticeRow) =>
    kind === 'sign_in' && sessionId !== null && detail(details, 'session_id') === sessionId;
  return notices
    .filter((notice) => !hiddenIds.has(notice.id) && !isOwnSignIn(notice))
    .map((notice) => {
      const wording = wordingOf(notice);
      return {
        ...wording,
        id: notice.id,
        chip: CHIPS[wording.label],
        at: notice.createdAt.getTime(),
        facts: factsOf(notice),
        unread: !readIds.has(notice.id),
      };
    });
}
