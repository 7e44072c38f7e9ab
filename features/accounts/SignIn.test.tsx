import { AuthRetryableFetchError } from '@supabase/supabase-js';
import { act, fireEvent, waitFor } from '@testing-library/react-native';
import { router } from 'expo-router';
import { renderRouter, screen } from 'expo-router/testing-library';
import { Text } from 'react-native';
import { backendClient } from '@/backend/client';
import { useSessionStore } from '@/backend/session/sessionStore';
import { googleAccounts } from '@/platform/googleAccounts';
import { useWorkspaceSelectionStore } from '@/shell/workspaces/workspaceSelectionStore';
import { SignIn } from './SignIn';
import { ANDREA, JOSE, rememberAccounts, UNKNOWN } from './testing/phoneAccounts';

jest.mock('@/backend/client', () => ({ backendClient: jest.fn() }));
jest.mock('@/platform/secureStore', () => jest.requireActual('@/platform/testing/secureStore'));
jest.mock('@/platform/googleAccounts', () => ({
  googleAccounts: { isConfigured: true, choose: jest.fn() },
}));

const auth = { signInWithPassword: jest.fn(), signInWithIdToken: jest.fn(), getSession: jest.fn() };
jest.mocked(backendClient).mockReturnValue({ auth } as never);

beforeEach(() => {
  jest.clearAllMocks();
  useSessionStore.setState({ isOnboarding: false });
  useWorkspaceSelectionStore.setState({ pendingFor: null });
});

async function open(address = '/sign-in') {
  const app = renderRouter(
    { index: () => <Text>Welcome</Text>, 'sign-in': SignIn, 'sign-up': () => <Text>New</Text> },
    { initialUrl: address },
  );
  await act(async () => {});
  // Until it can have been seen, the screen takes no taps.
  act(() => jest.advanceTimersByTime(400));
  return app;
}

const press = async (name: string) =>
  act(async () => void fireEvent.press(screen.getByRole('button', { name })));
const email = () => screen.queryByLabelText('Email Address, required');
const type = (label: string, text: string) =>
  fireEvent.changeText(screen.getByLabelText(`${label}, required`), text);

test.each([
  ['unsent work', [JOSE, ANDREA], '/sign-in', null],
  ['its own address', [ANDREA], '/sign-in?email=Andrea@Example.com', null],
  ['another address', [ANDREA], '/sign-in?email=jose@example.com', 'jose@example.com'],
  ['the wish for another account', [ANDREA], '/sign-in?other=1', ''],
  ['work of nobody known', [UNKNOWN, JOSE], '/sign-in', ''],
])('with %s on the phone', async (_case, accounts, address, shownEmail) => {
  await rememberAccounts(...accounts);
  await open(address);
  expect(email()?.props.value ?? null).toBe(shownEmail);
  const card = screen.queryByLabelText('Signing in as Andrea Reyes, andrea@example.com.');
  expect(card !== null).toBe(shownEmail === null);
});

test('the account on the card signs in, until the teacher wants another one', async () => {
  await rememberAccounts(ANDREA);
  auth.signInWithPassword.mockResolvedValue({ data: { user: { id: 'andrea' } }, error: null });
  await open();
  expect(screen.getByRole('heading', { name: 'Welcome back, Teacher Reyes!' })).toBeVisible();
  type('Password', 'Mabuhay-2026');
  await press('Continue');
  expect(auth.signInWithPassword.mock.calls).toEqual([
    [{ email: 'andrea@example.com', password: 'Mabuhay-2026' }],
  ]);
  expect(useWorkspaceSelectionStore.getState().pendingFor).toBe('andrea');

  fireEvent.press(screen.getByText('Use a different account'));
  expect(email()?.props.value).toBe('');
  expect(screen.getByLabelText('Password, required').props.value).toBe('');
});

test('one attempt runs at a time, and its failure does not tell who has an account', async () => {
  await rememberAccounts();
  await open();
  type('Email Address', ' Jose@Example.com');
  type('Password', ' secret ');
  let answer = (_result: object) => {};
  auth.signInWithPassword.mockReturnValue(new Promise((resolve) => (answer = resolve)));
  const button = screen.getByRole('button', { name: 'Sign In' });
  await act(async () => {
    fireEvent.press(button);
    fireEvent.press(button);
  });
  expect(auth.signInWithPassword.mock.calls).toEqual([
    [{ email: 'jose@example.com', password: ' secret ' }],
  ]);
  await act(async () => answer({ data: {}, error: new Error('Email not confirmed') }));
  expect(screen.getByText('That email and password do not match')).toBeOnTheScreen();
  expect(screen.queryByText(/confirmed/)).toBeNull();

  await press('Try Again');
  const error = new AuthRetryableFetchError('Failed to fetch', 0);
  auth.signInWithPassword.mockResolvedValue({ data: {}, error });
  await press('Sign In');
  expect(screen.getByText(/^Could not connect to ELOM/)).toBeOnTheScreen();
  auth.signInWithPassword.mockRejectedValue(new Error('anything'));
  await press('Try Again');
  await press('Sign In');
  expect(screen.getByText(/^Could not connect to ELOM/)).toBeOnTheScreen();
});

describe('with Google', () => {
  const chooseAccount = (metadata: object) => {
    const user = { id: 'jose', email: 'jose@example.com', user_metadata: metadata };
    jest.mocked(googleAccounts.choose).mockResolvedValue({ status: 'chosen', idToken: 'token' });
    auth.signInWithIdToken.mockResolvedValue({ data: { user }, error: null });
    auth.getSession.mockResolvedValue({ data: { session: { user } } });
  };

  test('a new account goes on to the sign-up', async () => {
    chooseAccount({ name: 'Jose Ramos' });
    const app = await open();
    await press('Continue With Google');
    await waitFor(() => expect(app.getPathname()).toBe('/sign-up'));
    expect(app.getSearchParams()).toEqual({
      google: '1',
      email: 'jose@example.com',
      fullName: 'Jose Ramos',
      avatarUrl: '',
    });
    expect(useSessionStore.getState().isOnboarding).toBe(true);
  });

  test('a teacher who has left the screen is not called back', async () => {
    chooseAccount({});
    const app = await open();
    let choose = (_choice: object) => {};
    jest
      .mocked(googleAccounts.choose)
      .mockReturnValue(new Promise((resolve) => (choose = resolve as typeof choose)));
    await press('Continue With Google');
    act(() => router.push('/'));
    await act(async () => choose({ status: 'chosen', idToken: 'token' }));
    expect(useSessionStore.getState().isOnboarding).toBe(true);
    expect(app.getPathname()).toBe('/');
  });

  test('an account that is set up chooses its workspace', async () => {
    chooseAccount({ elom_onboarded: true });
    useSessionStore.setState({ isOnboarding: true });
    const app = await open();
    await press('Continue With Google');
    expect(useWorkspaceSelectionStore.getState().pendingFor).toBe('jose');
    expect(useSessionStore.getState().isOnboarding).toBe(false);
    expect(app.getPathname()).toBe('/sign-in');
  });
});
