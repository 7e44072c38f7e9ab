import { accountNoticeItems, type NoticeRow } from './accountNoticeItems';

const NOBODY = { readIds: new Set<string>(), hiddenIds: new Set<string>() };
const OWN = { title: 'From the server', body: 'In its words.' };

const notice = (kind: string, details: NoticeRow['details'] = {}, id = 'n'): NoticeRow => ({
  ...OWN,
  id,
  kind,
  details,
  createdAt: new Date(5),
});

test.each([
  ['school_joined', {}, { ...OWN, verbatim: true, label: 'School', tone: 'success', values: [] }],
  [
    'school_joined',
    { school_name: 'Rizal High' },
    { title: 'Joined {0}', verbatim: false, values: ['Rizal High'], chip: 'success' },
  ],
  ['email_changed', { email: '   ' }, { ...OWN, verbatim: true, label: 'Security', facts: [] }],
  [
    'password_set',
    { school_name: 'Rizal High' },
    { title: 'Password added', facts: [{ label: 'School', value: 'Rizal High' }] },
  ],
  [
    'sign_in',
    { user_agent: 'okhttp/4.12.0', session_id: 'other' },
    {
      title: 'New sign-in',
      facts: [{ label: 'Device', value: 'ELOM app on Android' }],
      action: { label: 'Review Login and Security', href: '/login-security' },
    },
  ],
  ['announcement', { author_name: 'Lita' }, { ...OWN, kind: 'announcement', verbatim: true }],
  ['storm_warning', {}, { ...OWN, kind: 'other', label: 'Announcement', chip: 'info' }],
])('a notice of kind %s with %j', (kind, details, shown) => {
  expect(accountNoticeItems([notice(kind, details)], 'mine', NOBODY)).toEqual([
    expect.objectContaining({ ...shown, at: 5, unread: true }),
  ]);
});

test('leaves out what was deleted and the sign-in of this very session', () => {
  const notices = [
    notice('sign_in', { session_id: 'mine' }, 'own'),
    notice('sign_in', { session_id: 'other' }, 'other'),
    notice('announcement', {}, 'deleted'),
    notice('announcement', {}, 'read'),
  ];
  const inbox = { readIds: new Set(['read', 'deleted']), hiddenIds: new Set(['deleted']) };
  const shown = (sessionId: string | null) =>
    accountNoticeItems(notices, sessionId, inbox).map(({ id, unread }) => [id, unread]);
  expect(shown('mine')).toEqual([
    ['other', true],
    ['read', false],
  ]);
  expect(shown(null)).toHaveLength(3);
});
