import type { Session } from '@supabase/supabase-js';
import { act, renderHook } from '@testing-library/react-native';
import { useSessionStore } from '@/backend/session/sessionStore';
import { datesBetween } from '@/domain/schedule/schoolDates';
import { useDevicePreferences } from '@/localisation/devicePreferencesStore';
import { notifications } from '@/platform/notifications';
import { makeNotificationTray } from '@/platform/notificationTray';
import { database } from '@/records/database';
import { useAttendanceDraft } from '@/records/drafts/attendanceDraftStore';
import { cancelClassReminders, registerUrl, scheduleClassReminders } from './classReminders';
import { useClassReminders } from './useClassReminders';

jest.mock('@/platform/notifications', () => ({ notifications: {} }));
const mockPush = jest.fn();
let mockRoute = 'index';
jest.mock('expo-router', () => ({
  useRouter: () => ({ push: mockPush }),
  useNavigation: () => ({ getState: () => undefined }),
  useNavigationContainerRef: () => ({ getCurrentRoute: () => ({ name: mockRoute }) }),
}));

/** A Tuesday. */
const NOW = new Date(2026, 8, 15, 7, 0);
const YEAR = { schoolId: 'home', schoolYearId: 'year' };
const MATH = {
  ...YEAR,
  id: 'math',
  teacherId: 'me',
  accessMode: 'teacher_managed',
  subjectId: 'math',
  sectionId: 'rose',
  meetingDays: 'mon,wed',
  startTime: '07:30',
  endTime: '08:30',
  room: 'Lab',
};

let tray = makeNotificationTray();
const times = () =>
  tray.waiting().map(({ atMs }) => {
    const at = new Date(atMs);
    return `${at.getDate()} ${at.getHours()}:${String(at.getMinutes()).padStart(2, '0')}`;
  });
const schedule = (leadMinutes = 15, enabled = true) =>
  scheduleClassReminders('me', { enabled, leadMinutes, now: NOW });
const add = (changes: Partial<typeof MATH> & { isArchived?: boolean }) =>
  database.write((block) => block.collection('classes').create({ ...MATH, ...changes }));

beforeEach(async () => {
  jest.spyOn(Date, 'now').mockReturnValue(NOW.getTime());
  tray = makeNotificationTray({
    now: () => NOW.getTime(),
    after: () => () => {},
    every: () => () => {},
    nextFrame: () => () => {},
  });
  Object.assign(notifications, tray.notifications);
  useSessionStore.setState({ session: { user: { id: 'me' } } as Session });
  useDevicePreferences.setState({ language: 'en' });
  await database.write(async (block) => {
    await block.reset();
    await block
      .collection('school_years')
      .create({ id: 'year', schoolId: 'home', startDate: '2026-06-15', endDate: '2026-09-23' });
    await block.collection('subjects').create({ id: 'math', name: 'Mathematics' });
    await block.collection('sections').create({ id: 'rose', name: 'Rose' });
    await block.collection('classes').create(MATH);
  });
});
afterEach(() => jest.restoreAllMocks());

test('a class rings before each meeting of the school year, in words of the language', async () => {
  expect(await schedule()).toBe(3);
  expect(times()).toEqual(['16 7:15', '21 7:15', '23 7:15']);
  expect(tray.waiting()[0]).toMatchObject({
    channelId: 'class-reminders',
    title: 'Mathematics starts in 15 minutes',
    body: 'Rose · 7:30 AM · Lab. Tap to take attendance.',
    data: { kind: 'class-reminder', url: '/classes/math/attendance?date=2026-09-16' },
  });
  useDevicePreferences.setState({ language: 'fil' });
  expect(await schedule(20)).toBe(3);
  expect(tray.waiting()[0]).toMatchObject({
    title: 'Mathematics: magsisimula sa loob ng 10 minuto',
    body: 'Rose · 7:30 AM · Lab. I-tap para itala ang pagdalo.',
  });
});

test('no class rings on its closed days, after its time, or when the teacher can’t open it', async () => {
  await database.write(async (block) => {
    await block.collection('school_days').createAll([
      { ...YEAR, date: '2026-09-16', isSchoolDay: false },
      { ...YEAR, date: '2026-09-21', isSchoolDay: true },
      { ...YEAR, schoolId: 'other', date: '2026-09-23', isSchoolDay: false },
    ]);
    const mine = { profileId: 'me', role: 'teacher' };
    await block.collection('school_memberships').createAll([
      { ...mine, schoolId: 'home', status: 'active' },
      { ...mine, schoolId: 'left', status: 'inactive' },
    ]);
  });
  await add({ id: 'over', meetingDays: 'tue', startTime: '07:10', schoolYearId: 'unknown' });
  await add({ id: 'left', schoolId: 'left', accessMode: 'school_managed', startTime: '09:00' });
  await add({ id: 'archived', isArchived: true });
  await add({ id: 'midnight', meetingDays: 'sun', startTime: '00:05', subjectId: 'unknown' });
  await schedule();
  expect(times()).toEqual(['19 23:50', '21 7:15', '22 6:55', '23 7:15', '29 6:55', '6 6:55']);
  expect(tray.waiting()[0]?.title).toBe('Your class starts in 15 minutes');
});

test('a class rings again after holidays of three weeks, in which nobody opened the app', async () => {
  const holidays = datesBetween('2026-09-15', '2026-10-06');
  await database.write(async (block) => {
    const closed = holidays.map((date) => ({ ...YEAR, date, isSchoolDay: false }));
    await block.collection('school_days').createAll(closed);
    await block.collection('school_years').update('year', { endDate: '2027-03-31' });
  });
  await schedule();
  expect(times()).toEqual(['7 7:15', '12 7:15']);
});

test('only the next 64 wait, and none without permission or the teacher’s wish', async () => {
  const all = 'mon,tue,wed,thu,fri,sat,sun';
  for (const id of ['a', 'b', 'c', 'd', 'e', 'f', 'g', 'h']) await add({ id, meetingDays: all });
  await notifications.schedule('x', { channelId: 'x', title: '', body: '', data: {} }, 0);
  expect(await schedule()).toBe(64);
  expect(tray.waiting()).toHaveLength(65);
  tray.answerPermission('denied');
  expect(await schedule()).toBe(0);
  expect(tray.waiting()).toHaveLength(1);
  tray.answerPermission('granted');
  expect(await schedule(15, false)).toBe(0);
  // Signing out while a rebuild runs leaves nothing behind.
  void schedule();
  await cancelClassReminders();
  expect(tray.waiting()).toHaveLength(1);
});

test('what still holds stays as it is, and the new is there before the old goes', async () => {
  await schedule();
  const calls: string[] = [];
  const { schedule: add, cancel } = tray.notifications;
  notifications.schedule = (id, content, atMs) => {
    calls.push(`add ${new Date(atMs).getDate()}`);
    return add(id, content, atMs);
  };
  notifications.cancel = (id) => {
    calls.push(`cancel ${/2026-09-(\d+)/.exec(id)?.[1]}`);
    return cancel(id);
  };
  await schedule();
  expect(calls).toEqual([]);
  await database.write((block) =>
    block.collection('classes').update('math', { meetingDays: 'wed,fri' }),
  );
  await schedule();
  expect(calls).toEqual(['add 18', 'cancel 21']);
  expect(times()).toEqual(['16 7:15', '18 7:15', '23 7:15']);
});

test('a tapped reminder opens its register once, other notifications are not its business', () => {
  const url = '/classes/math/attendance?date=2026-09-14';
  tray.tap({ data: { kind: 'class-reminder', url } });
  const { unmount } = renderHook(() => useClassReminders('me', true));
  expect(mockPush.mock.calls).toEqual([[url]]);
  expect(notifications.lastResponse()).toBeNull();
  act(() => tray.tap({ data: { kind: 'account-notice', url } }));
  expect(mockPush).toHaveBeenCalledTimes(1);

  const tapOn = (date: string) =>
    act(() => tray.tap({ data: { kind: 'class-reminder', url: registerUrl('math', date) } }));
  mockRoute = 'classes/[classId]/attendance';
  useAttendanceDraft.getState().hydrate('math:2026-09-14', {}, {}, []);
  tapOn('2026-09-14');
  expect(mockPush).toHaveBeenCalledTimes(1);
  expect(notifications.lastResponse()).toBeNull();
  tapOn('2026-09-16');
  expect(mockPush).toHaveBeenCalledTimes(2);
  unmount();
});
