import { act, fireEvent } from '@testing-library/react-native';
import { renderRouter, screen } from 'expo-router/testing-library';
import { useConnectivityStore } from '@/backend/connectivity/connectivityStore';
import { serverReads } from '@/backend/serverReads';
import { useToastStore } from '@/shell/toasts/toastStore';
import { Devices } from './Devices';
import {
  type DeviceSessions,
  endSession,
  listMySessions,
  type SignOutResult,
  signOutOtherDevices,
} from './service/deviceSessions';

jest.mock('./service/deviceSessions', () => ({
  listMySessions: jest.fn(),
  endSession: jest.fn(),
  signOutOtherDevices: jest.fn(),
}));

const DAY_MS = 86_400_000;
const session = (id: string, device: string | null, current = false) => ({
  id,
  device,
  current,
  createdAt: Date.now() - 2 * DAY_MS,
  lastActiveAt: Date.now() - 30_000,
});
const phone = session('phone', 'Android phone', true);
const list = (...others: ReturnType<typeof session>[]): DeviceSessions => ({
  status: 'ok',
  sessions: [phone, ...others],
});

beforeEach(() => {
  serverReads.clear();
  for (const call of [listMySessions, endSession, signOutOtherDevices]) {
    jest.mocked<() => unknown>(call as never).mockReset();
  }
  useToastStore.setState({ toasts: [] });
  useConnectivityStore.setState({ simulateOffline: false });
});

async function open(result: DeviceSessions | Promise<DeviceSessions>) {
  jest.mocked(listMySessions).mockReturnValue(Promise.resolve(result));
  renderRouter({ devices: Devices }, { initialUrl: '/devices' });
  await act(async () => {});
  settle();
}

const settle = () => act(() => jest.advanceTimersByTime(600));
const signOutOthers = () => screen.queryByRole('button', { name: 'Sign Out of Other Devices' });
const toasts = () => useToastStore.getState().toasts.map(({ message, tone }) => [tone, message]);

test('a device is signed out once, and the list is read again', async () => {
  await open(list(session('tablet', 'Chrome on Windows'), session('old', null)));
  expect(screen.getByText('Other devices · 2')).toBeVisible();
  expect(screen.getAllByText(/Active just now · Signed in 2 days ago/)).toHaveLength(2);
  expect(
    screen.getByLabelText('Unknown device. Active just now. Sign out this device.'),
  ).toBeVisible();

  fireEvent.press(
    screen.getByLabelText('Chrome on Windows. Active just now. Sign out this device.'),
  );
  settle();
  let answer = (_result: SignOutResult) => {};
  jest.mocked(endSession).mockReturnValue(
    new Promise((resolve) => {
      answer = resolve;
    }),
  );
  const confirm = screen.getByLabelText('Sign Out');
  fireEvent.press(confirm);
  fireEvent.press(confirm);
  jest.mocked(listMySessions).mockResolvedValue(list());
  await act(async () => answer({ ok: true }));
  expect(jest.mocked(endSession).mock.calls).toEqual([['tablet']]);
  expect(toasts()).toEqual([['success', 'Device signed out.']]);
  expect(screen.getByText('No other devices are signed in to your account.')).toBeVisible();
  expect(signOutOthers()).toBeNull();
});

test('without a list every other device can be signed out all the same, and it can be read again', async () => {
  const message = 'Your devices could not be loaded. Check your connection and try again.';
  await open({ status: 'error', message });
  expect(screen.getByText(message)).toBeVisible();
  fireEvent.press(screen.getByRole('button', { name: 'Sign Out of Other Devices' }));
  settle();
  const failure = 'Other devices could not be signed out. Check your connection and try again.';
  jest.mocked(signOutOtherDevices).mockResolvedValue({ ok: false, message: failure });
  await act(async () => void fireEvent.press(screen.getByRole('button', { name: 'Sign Out' })));
  expect(toasts()).toEqual([['error', failure]]);
  expect(listMySessions).toHaveBeenCalledTimes(1);

  jest.mocked(listMySessions).mockResolvedValue(list(session('tablet', 'Chrome on Windows')));
  await act(async () => void fireEvent.press(screen.getByRole('button', { name: 'Try Again' })));
  expect(screen.getByText('Other devices · 1')).toBeVisible();
});

test('nothing can be signed out before the list is there, nor without a connection', async () => {
  await open(new Promise(() => {}));
  expect(signOutOthers()).toBeDisabled();
  screen.unmount();
  useConnectivityStore.setState({ simulateOffline: true });
  await open({ status: 'unavailable' });
  expect(signOutOthers()).toBeDisabled();
});
