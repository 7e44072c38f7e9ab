import { getPermissionsAsync } from 'expo-notifications';
import { makeFakeClock } from './fakeClock';
import { notifications } from './notifications';
import { makeNotificationTray } from './notificationTray';

jest.mock('expo-notifications', () => ({ getPermissionsAsync: jest.fn() }));

test.each([
  ['granted', { granted: true, status: 'granted', canAskAgain: true }, 'granted'],
  ['never asked', { granted: false, status: 'undetermined', canAskAgain: true }, 'undetermined'],
  ['refused once', { granted: false, status: 'denied', canAskAgain: true }, 'undetermined'],
  ['refused for good', { granted: false, status: 'denied', canAskAgain: false }, 'denied'],
])('permission that was %s', async (_case, response, permission) => {
  jest.mocked(getPermissionsAsync).mockResolvedValue(response as never);
  expect(await notifications.permission()).toBe(permission);
});

test('the tray shows what was scheduled at its time, unless it was cancelled', async () => {
  const clock = makeFakeClock(1000);
  const tray = makeNotificationTray(clock);
  const content = { channelId: 'class-reminders', body: 'Room 102', data: {} };
  await tray.notifications.schedule('first', { ...content, title: 'Science' }, 1500);
  await tray.notifications.schedule('first', { ...content, title: 'Science' }, 61_000);
  await tray.notifications.schedule('second', { ...content, title: 'Arts' }, 31_000);
  await tray.notifications.schedule('third', { ...content, title: 'Filipino' }, 31_000);
  expect(tray.waiting().map(({ title }) => title)).toEqual(['Arts', 'Filipino', 'Science']);

  await tray.notifications.cancel('third');
  await clock.advance(30_000);
  expect(tray.shown().map(({ title }) => title)).toEqual(['Arts']);
  expect(tray.waiting().map(({ title }) => title)).toEqual(['Science']);
});
