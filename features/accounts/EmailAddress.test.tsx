import { AuthApiError, AuthRetryableFetchError } from '@supabase/supabase-js';
import { act, fireEvent } from '@testing-library/react-native';
import { renderRouter, screen } from 'expo-router/testing-library';
import { backendClient } from '@/backend/client';
import { useSessionStore } from '@/backend/session/sessionStore';
import { useToastStore } from '@/shell/toasts/toastStore';
import { EmailAddress } from './EmailAddress';
import { renewSession } from './service/renewSession';

jest.mock('@/backend/client', () => ({
  backendClient: jest.fn(),
  AUTH_CALLBACK_URL: 'elom://auth-callback',
}));

jest.mock('./service/renewSession', () => ({ renewSession: jest.fn() }));

const auth = { updateUser: jest.fn() };
jest.mocked(backendClient).mockReturnValue({ auth } as never);
const renewal = jest.mocked(renewSession);

const CURRENT = 'andrea@example.com';
const NEXT = 'ana.reyes@example.com';
const withUser = (user: object) => ({ data: { user }, error: null });

beforeEach(() => {
  auth.updateUser.mockReset();
  renewal.mockReset();
  useToastStore.setState({ toasts: [] });
});

const keepUser = (user: object) => useSessionStore.setState({ session: { user } as never });

async function open(user: object = { email: CURRENT }) {
  keepUser(user);
  renderRouter({ 'email-address': EmailAddress }, { initialUrl: '/email-address' });
  await act(async () => {});
  act(() => jest.advanceTimersByTime(600));
}

const field = () => screen.getByLabelText('New email address, required');
const press = async (name: string) => {
  await act(async () => void fireEvent.press(screen.getByRole('button', { name })));
  await act(async () => {});
};
const send = async (email: string) => {
  fireEvent.changeText(field(), email);
  await press('Send confirmation');
};
const toasts = () => useToastStore.getState().toasts.map(({ message }) => message);

test('refuses an address that is none or the same, without asking the server', async () => {
  await open();
  fireEvent.changeText(field(), '  ');
  expect(screen.getByRole('button', { name: 'Send confirmation' })).toBeDisabled();
  await send('ana@');
  expect(screen.getByText('Enter a valid email address.')).toBeTruthy();
  await send(` ${CURRENT.toUpperCase()} `);
  expect(screen.getByText('Enter a different email address.')).toBeTruthy();
  expect(auth.updateUser).not.toHaveBeenCalled();
});

test('asks again after a broken connection, and waits for the links', async () => {
  await open();
  auth.updateUser.mockResolvedValueOnce({
    error: new AuthRetryableFetchError('Network request failed', 0),
  });
  await send(NEXT);
  expect(screen.getByText('No connection. Check your signal and try again.')).toBeTruthy();
  expect(field().props.value).toBe(NEXT);
  await send('ana@');
  expect(screen.getByText('Enter a valid email address.')).toBeTruthy();
  expect(screen.queryByText('Could not update email')).toBeNull();

  fireEvent.changeText(field(), NEXT);
  auth.updateUser.mockResolvedValueOnce(withUser({ email: CURRENT, new_email: NEXT }));
  await press('Send confirmation');
  expect(screen.queryByText('Could not update email')).toBeNull();
  expect(field().props.value).toBe('');
  expect(screen.getByText(new RegExp(`A change to ${NEXT} is awaiting`))).toBeTruthy();

  renewal.mockResolvedValueOnce({ email: CURRENT, new_email: NEXT } as never);
  await press('Check confirmation');
  expect(toasts()).toEqual(['Confirmation is still pending. Follow the links in your emails.']);
  renewal.mockImplementationOnce(async () => {
    keepUser({ email: NEXT });
    return { email: NEXT } as never;
  });
  await press('Check confirmation');
  expect(toasts()).toEqual(['Email address updated.']);
  expect(screen.queryByText('Check your email')).toBeNull();
});

test.each([
  [
    'a session that was ended elsewhere',
    new AuthApiError(
      'Invalid Refresh Token: Refresh Token Not Found',
      400,
      'refresh_token_not_found',
    ),
    'You have been signed out. Sign in again to continue.',
  ],
  [
    'a broken connection',
    new AuthRetryableFetchError('Network request failed', 0),
    'No connection. Check your signal and try again.',
  ],
])('says what keeps it from checking: %s', async (_case, error, message) => {
  await open({ email: CURRENT, new_email: NEXT });
  renewal.mockRejectedValueOnce(error);
  await press('Check confirmation');
  expect(screen.getByText(message)).toBeTruthy();
});
