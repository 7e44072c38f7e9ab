import type { Session } from '@supabase/supabase-js';
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { useSessionStore } from '@/backend/session/sessionStore';
import { useDevicePreferences } from '@/localisation/devicePreferencesStore';
import { appLifecycle } from '@/platform/appLifecycle';
import { notifications } from '@/platform/notifications';
import { makeNotificationTray } from '@/platform/notificationTray';
import { database } from '@/records/database';
import { useNoticeAlertPrefs } from '@/records/preferences/noticeAlertStore';
import { useNotificationStore } from '@/records/preferences/notificationStore';
import type { AccountNoticeItem } from '../notices/accountNoticeItems';
import { raiseNoticeAlerts } from './raiseNoticeAlerts';
import { useNoticeAlerts } from './useNoticeAlerts';

const mockPush = jest.fn();
jest.mock('@/platform/notifications', () => ({ notifications: {} }));
jest.mock('expo-router', () => ({
  useRouter: () => ({ push: mockPush }),
  useNavigation: () => ({ getState: () => undefined }),
}));

const DAY = 24 * 60 * 60 * 1000;
const NOW = Date.parse('2026-09-15T07:00:00+08:00');

let tray = makeNotificationTray();
const rung = () => tray.shown().map(({ title }) => title);

beforeEach(async () => {
  tray = makeNotificationTray();
  Object.assign(notifications, tray.notifications);
  useNotificationStore.getState().clear();
  await database.write((block) => block.reset());
});
afterEach(() => jest.restoreAllMocks());

const notice = (id: string, changes: Partial<AccountNoticeItem> = {}) =>
  ({
    id,
    kind: 'announcement',
    title: id,
    body: '',
    values: [],
    verbatim: true,
    at: NOW,
    unread: true,
    ...changes,
  }) as AccountNoticeItem;

describe('which notices ring', () => {
  const raise = (...notices: AccountNoticeItem[]) => raiseNoticeAlerts(notices, () => true);
  const at = (ms: number) => jest.spyOn(Date, 'now').mockReturnValue(ms);

  test('new ones ring once, the oldest first; those already here at the start never do', async () => {
    at(NOW - DAY);
    const old = notice('old');
    await raise(old);
    at(NOW);
    await raise(notice('c'), notice('b', { at: NOW - 5 }), notice('a', { at: NOW - 9 }), old);
    await raise(notice('c'), old);
    expect(rung()).toEqual(['a', 'b', 'c']);
  });

  test('they ring after a clock that was a month ahead was put right', async () => {
    at(NOW + 30 * DAY);
    await raise();
    at(NOW - DAY);
    await raise();
    at(NOW);
    await raise(notice('new'));
    expect(rung()).toEqual(['new']);
  });

  test('a notice that has had its turn in silence stays silent', async () => {
    at(NOW - 5 * DAY);
    await raise();
    at(NOW);
    useNoticeAlertPrefs.setState({ school: false });
    const silent = [
      notice('read', { unread: false }),
      notice('switched off', { kind: 'school_left' }),
      notice('four days old', { at: NOW - 4 * DAY }),
      notice('from before this phone', { at: NOW - 6 * DAY }),
    ];
    await raise(...silent);
    useNoticeAlertPrefs.setState({ school: true });
    await raise(...silent.map((each) => ({ ...each, unread: true })));
    expect(rung()).toEqual([]);
  });

  test('with more notices than can be remembered, none rings twice', async () => {
    at(NOW - DAY);
    await raise();
    at(NOW);
    const many = Array.from({ length: 310 }, (_, index) => notice(`${index}`));
    await raise(...many);
    await raise(...many);
    await raise(notice('new'), ...many);
    expect(rung()).toHaveLength(301);
  });

  test('templates ring in the teacher’s language, the server’s words as they are', async () => {
    at(NOW - DAY);
    await raise();
    at(NOW);
    useDevicePreferences.setState({ language: 'fil' });
    await raise(
      notice('verbatim', { title: 'Password changed' }),
      notice('template', { title: 'Email {0}', values: ['ana@school.ph'], verbatim: false }),
    );
    useDevicePreferences.setState({ language: 'en' });
    expect(rung()).toEqual(['Email ana@school.ph', 'Password changed']);
  });
});

describe('while the app is open', () => {
  const followers = new Set<(active: boolean) => void>();
  const comeToFront = () =>
    act(async () => {
      for (const follow of followers) follow(true);
    });
  const add = (id: string, profileId: string) =>
    database.write((block) =>
      block
        .collection('account_notices')
        .create({ id, profileId, kind: 'announcement', title: id, createdAt: new Date() }),
    );
  const signIn = (id: string) => useSessionStore.setState({ session: { user: { id } } as Session });

  beforeEach(() => {
    jest.spyOn(appLifecycle, 'subscribe').mockImplementation((follow) => {
      followers.add(follow);
      return () => followers.delete(follow);
    });
  });

  test('alerts of read notices leave the tray, and a tapped one opens its notice', async () => {
    signIn('ana');
    renderHook(() => useNoticeAlerts(true));
    await waitFor(async () =>
      expect(await database.keyValues.get('elom_notice_alert_since_v1')).not.toBeNull(),
    );
    await act(() => add('read', 'ana'));
    await act(() => add('unread', 'ana'));
    await waitFor(() => expect(rung().sort()).toEqual(['read', 'unread']));
    act(() => useNotificationStore.getState().markRead('read'));
    await comeToFront();
    expect(rung()).toEqual(['unread']);

    act(() => tray.tap({ data: { kind: 'class-reminder', noticeId: 'x' } }));
    expect(mockPush).not.toHaveBeenCalled();
    act(() => tray.tap({ data: { kind: 'account-notice', noticeId: 'unread' } }));
    expect(mockPush).toHaveBeenCalledWith('/notifications/unread');
    expect(notifications.lastResponse()).toBeNull();
  });

  test('alerts stay in the tray while the notices can’t be read', async () => {
    signIn('ben');
    const data = { kind: 'account-notice', noticeId: 'unread' };
    await notifications.present({ channelId: '', title: 'unread', body: '', data });
    const read = jest.spyOn(database, 'collection').mockImplementation(() => {
      throw new Error('The phone is full.');
    });
    renderHook(() => useNoticeAlerts(true));
    await comeToFront();
    await waitFor(() => expect(read).toHaveBeenCalled());
    await comeToFront();
    expect(rung()).toEqual(['unread']);
  });
});
