import { AuthApiError, AuthRetryableFetchError } from '@supabase/supabase-js';
import { act, fireEvent } from '@testing-library/react-native';
import { renderRouter, screen } from 'expo-router/testing-library';
import { Text } from 'react-native';
import { backendClient } from '@/backend/client';
import { useSessionStore } from '@/backend/session/sessionStore';
import { useToastStore } from '@/shell/toasts/toastStore';
import { SetPassword } from './SetPassword';

jest.mock('@/backend/client', () => ({ backendClient: jest.fn() }));
jest.mock('./service/checkCurrentPassword', () => ({ checkCurrentPassword: async () => null }));

const updateUser = jest.fn();
jest.mocked(backendClient).mockReturnValue({ auth: { updateUser } } as never);

const OLD = 'Mabuhay-2026';
const NEW = 'Maligaya-2027';
const refusal = (code: string) => ({ error: new AuthApiError('Refused.', 400, code) });
const NO_ANSWER = { error: new AuthRetryableFetchError('Network request failed', 0) };
const DONE = { error: null };

beforeEach(() => {
  updateUser.mockReset();
  useToastStore.setState({ toasts: [] });
});

/** The first of the account's identities is the one that it was made with. */
async function open(...providers: ('email' | 'google')[]) {
  const identities = providers.map((provider) => ({ provider }));
  const user = { app_metadata: identities[0], identities };
  useSessionStore.setState({ session: { user } as never });
  renderRouter(
    { 'login-security': () => <Text>Login Options</Text>, 'set-password': SetPassword },
    { initialUrl: '/set-password' },
  );
  await act(async () => {});
  act(() => jest.advanceTimersByTime(600));
}

const field = (label: string) => screen.getByLabelText(`${label}, required`);
const type = (entries: Record<string, string>) => {
  for (const [label, typed] of Object.entries(entries)) fireEvent.changeText(field(label), typed);
};
const submit = async (name = 'Change Password') => {
  await act(async () => void fireEvent.press(screen.getByRole('button', { name })));
  await act(async () => {});
};
const toasts = () => useToastStore.getState().toasts.map(({ message }) => message);

test('finds on the phone what the server would refuse', async () => {
  await open('email');
  type({ 'New Password': 'short', 'Confirm Password': 'short' });
  await submit();
  expect(screen.getByText('Use at least 8 characters.')).toBeTruthy();
  expect(screen.queryByText('Enter your current password.')).toBeNull();
  type({ 'New Password': NEW });
  await submit();
  expect(screen.getByText('The two passwords do not match.')).toBeTruthy();
  type({ 'Confirm Password': NEW });
  await submit();
  expect(screen.getByText('Enter your current password.')).toBeTruthy();
  type({ 'Current Password': NEW });
  await submit();
  expect(screen.getByText('Choose a password different from your current one.')).toBeTruthy();
  expect(updateUser).not.toHaveBeenCalled();
});

test('changes the password after a wrong current one and a broken connection', async () => {
  await open('email');
  type({ 'Current Password': 'Wrong-1234', 'New Password': NEW, 'Confirm Password': NEW });
  updateUser.mockResolvedValueOnce(refusal('current_password_invalid'));
  await submit();
  expect(screen.getByText('That is not your current password.')).toBeTruthy();

  type({ 'Current Password': OLD });
  updateUser.mockResolvedValueOnce(NO_ANSWER);
  await submit();
  expect(screen.getByText('No connection. Check your signal and try again.')).toBeTruthy();
  expect(field('New Password').props.value).toBe(NEW);
  act(() => jest.advanceTimersByTime(600));
  await act(async () => void fireEvent.press(screen.getByText('Try Again')));
  act(() => jest.advanceTimersByTime(1000));

  updateUser.mockResolvedValueOnce(DONE);
  await submit();
  expect(updateUser).toHaveBeenLastCalledWith({
    password: NEW,
    current_password: OLD,
    data: { has_password: true },
  });
  expect(toasts()).toEqual(['Password changed.']);
  expect(screen.getByText('Login Options')).toBeVisible();
});

test.each([
  ['the answer alone was lost', 'same_password', true],
  ['nothing had arrived', 'current_password_invalid', false],
])('a second try after a broken connection, when %s', async (_case, second, isSet) => {
  await open('email');
  type({ 'Current Password': OLD, 'New Password': NEW, 'Confirm Password': NEW });
  updateUser
    .mockResolvedValueOnce(NO_ANSWER)
    .mockResolvedValueOnce(refusal('current_password_invalid'))
    .mockResolvedValueOnce(refusal(second));
  await submit();
  act(() => jest.advanceTimersByTime(600));
  await act(async () => void fireEvent.press(screen.getByText('Try Again')));
  act(() => jest.advanceTimersByTime(1000));
  await submit();
  expect(toasts()).toEqual(isSet ? ['Password changed.'] : []);
  expect(screen.queryByText('That is not your current password.') === null).toBe(isSet);
});

test('a Google account whose password the phone does not know of can still change it', async () => {
  // The second one comes with another address.
  await open('google', 'email');
  type({ Password: NEW, 'Confirm Password': NEW });
  updateUser.mockResolvedValueOnce(refusal('current_password_required'));
  await submit('Set Password');
  expect(screen.getByText('Enter your current password.')).toBeTruthy();
  expect(field('New Password').props.value).toBe(NEW);

  type({ 'Current Password': OLD });
  updateUser.mockResolvedValueOnce(DONE);
  await submit();
  expect(toasts()).toEqual(['Password changed.']);
});
