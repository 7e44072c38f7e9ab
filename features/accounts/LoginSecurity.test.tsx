import { act, fireEvent } from '@testing-library/react-native';
import { renderRouter, screen } from 'expo-router/testing-library';
import { Text } from 'react-native';
import { useSessionStore } from '@/backend/session/sessionStore';
import { useToastStore } from '@/shell/toasts/toastStore';
import { type GoogleLinkResult, linkGoogleIdentity } from './google/googleSignIn';
import { LoginSecurity } from './LoginSecurity';

jest.mock('@/backend/client', () => ({ backendClient: jest.fn() }));
jest.mock('./google/googleSignIn', () => ({ linkGoogleIdentity: jest.fn() }));

const link = jest.mocked(linkGoogleIdentity);

beforeEach(() => {
  jest.clearAllMocks();
  useToastStore.setState({ toasts: [] });
});

async function open(...providers: string[]) {
  const identities = providers.map((provider) => ({ provider }));
  useSessionStore.setState({ session: { user: { id: 'andrea', identities } } as never });
  renderRouter(
    { 'login-security': LoginSecurity, feedback: () => <Text>Write to us</Text> },
    { initialUrl: '/login-security' },
  );
  await act(async () => {});
  settle();
}

/** Waits until what has just appeared takes taps: it must have been seen first. */
const settle = () => act(() => jest.advanceTimersByTime(600));
const press = async (name: string) =>
  act(async () => void fireEvent.press(screen.getByRole('button', { name })));

function holdLink() {
  let answer = (_result: GoogleLinkResult) => {};
  link.mockReturnValueOnce(
    new Promise((resolve) => {
      answer = resolve;
    }),
  );
  return (result: GoogleLinkResult) => act(async () => answer(result));
}

test('links Google once, however often it is pressed', async () => {
  await open('email');
  expect(screen.getByText(/^Update Password/)).toBeVisible();
  const answer = holdLink();
  const row = screen.getByRole('button', { name: 'Google sign-in. Link account.' });
  fireEvent.press(row);
  fireEvent.press(row);
  await answer({ status: 'linked' });
  expect(link).toHaveBeenCalledTimes(1);
  expect(useToastStore.getState().toasts).toMatchObject([{ message: 'Google sign-in linked.' }]);

  await press('Google sign-in. Linked.');
  expect(screen.getByText('Google is linked')).toBeTruthy();
  expect(link).toHaveBeenCalledTimes(1);
});

test('tells why Google was not linked, and nothing of a choice that was called off', async () => {
  await open('email');
  link.mockResolvedValueOnce({ status: 'cancelled' });
  await press('Google sign-in. Link account.');
  expect(screen.queryByText('Google could not be linked')).toBeNull();
  link.mockResolvedValueOnce({ status: 'error', message: 'Google Play services are unavailable.' });
  await press('Google sign-in. Link account.');
  expect(screen.getByText('Google could not be linked')).toBeTruthy();
  expect(screen.getByText('Google Play services are unavailable.')).toBeTruthy();
});

test('a link that comes after the time limit still counts', async () => {
  await open('email');
  const answer = holdLink();
  await press('Google sign-in. Link account.');
  act(() => jest.advanceTimersByTime(45_000));
  expect(screen.getByText('Google linking timed out')).toBeTruthy();
  expect(screen.queryByText('Linking…')).toBeNull();
  await answer({ status: 'linked' });
  expect(screen.getByText('Linked')).toBeTruthy();
});

test('an account of Google alone sets its first password, and support deletes accounts', async () => {
  await open('google');
  expect(screen.getByText(/^Set Password/)).toBeVisible();
  expect(screen.getByText('Linked')).toBeVisible();
  await press('Delete My Account');
  settle();
  await press('Contact Support');
  expect(screen.getByText('Write to us')).toBeVisible();
});
