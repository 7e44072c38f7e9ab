import { act, fireEvent } from '@testing-library/react-native';
import { renderRouter, screen } from 'expo-router/testing-library';
import { secureStore } from '@/platform/secureStore';
import { useToastStore } from '@/shell/toasts/toastStore';
import { AccountsOnThisPhone } from './AccountsOnThisPhone';
import { Landing } from './Landing';
import { removalTexts } from './phoneAccounts/removalTexts';
import { ANDREA, JOSE, rememberAccounts, UNKNOWN } from './testing/phoneAccounts';

jest.mock('@/platform/secureStore', () => jest.requireActual('@/platform/testing/secureStore'));

const settle = () => act(async () => {});
const press = async (name: string | RegExp) => {
  fireEvent.press(screen.getByRole('button', { name }));
  await settle();
  // Long enough to have seen what comes up.
  act(() => jest.advanceTimersByTime(400));
};
const toasts = () => useToastStore.getState().toasts.map(({ message }) => message);

async function open() {
  useToastStore.getState().dismiss();
  const app = renderRouter(
    { '(auth)/index': Landing, '(auth)/accounts': AccountsOnThisPhone },
    { initialUrl: '/accounts' },
  );
  await settle();
  return app;
}

test('lists whose work waits, and lets the teacher choose who signs in', async () => {
  await rememberAccounts(JOSE, ANDREA, UNKNOWN);
  const app = await open();
  const accounts = screen.getAllByRole('button', { name: /send|saved here/ });
  expect(accounts.map((row) => row.props.accessibilityLabel ?? row.props['aria-label'])).toEqual([
    'Andrea Reyes, andrea@example.com. 3 changes waiting to send',
    'Jose Ramos, jose@example.com. Signed out. Nothing waiting to send.',
    'Saved work from an earlier version. Unsent work is saved here',
  ]);
  expect(accounts[2]).toBeDisabled();

  await press(/^Jose Ramos,/);
  expect(app.getPathname()).toBe('/');
  expect(screen.getByText('Teacher Ramos')).toBeVisible();
});

test('erases unsent work only after a question, which stays open when that fails', async () => {
  await rememberAccounts(ANDREA);
  await open();
  await press('Erase unsent work for Andrea Reyes');
  await press('Keep It');
  await press('Erase unsent work for Andrea Reyes');
  jest.mocked(secureStore.set).mockRejectedValueOnce(new Error('The phone refuses.'));
  await press('Erase And Remove');
  const problem = 'Could not finish removing the account. Please try again.';
  expect(toasts()).toEqual([problem]);
  expect(screen.getByText(problem)).toBeTruthy();
  expect(screen.getByText(/^3 changes saved by Andrea/)).toBeTruthy();

  await press('Erase And Remove');
  expect(toasts()[0]).toBe('Unsent work erased from this phone.');
  expect(screen.getByText('No accounts are saved on this phone.')).toBeVisible();
});

test('still signs in when the phone does not tell its accounts', async () => {
  jest.mocked(secureStore.get).mockRejectedValueOnce(new Error('The phone refuses.'));
  await open();
  expect(screen.getByText(/^The saved accounts could not be loaded/)).toBeVisible();
  expect(screen.queryByText('No accounts are saved on this phone.')).toBeNull();
  expect(screen.getByRole('button', { name: 'Sign In With Another Account' })).toBeEnabled();
});

const row = { key: 'a', account: ANDREA.profile, sealed: true };

test.each([
  ['nothing unsent', { ...row, sealed: false, unsent: 0 }, /^ELOM will stop suggesting/],
  ['one change', { ...row, unsent: 1 }, /^\{1\} change saved by .* has not .* sends it instead/],
  ['an unknown number', { ...row, unsent: null }, /^Work saved by /],
  ['an unknown owner', { ...row, account: null, unsent: 3 }, /^This work was saved before/],
])('asks about an account with %s', (_case, account, message) => {
  expect(removalTexts(account).message).toMatch(message);
});
