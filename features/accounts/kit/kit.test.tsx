import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { links } from '@/platform/links';
import { Button } from '@/presentation/Button';
import { AuthProgress } from './AuthProgress';
import { AuthScaffold } from './AuthScaffold';
import { backToSignIn, switchAuthDoor } from './authDoors';
import { useAuthHelp } from './useAuthHelp';

test.each([
  ['an address', ' ana@example.com ', { email: 'ana@example.com' }],
  ['spaces only', '  ', undefined],
  ['nothing', undefined, undefined],
])('the doors pass %s on', (_case, email, params) => {
  const router = { replace: jest.fn(), dismissTo: jest.fn() };
  switchAuthDoor(router, '/sign-up', email);
  expect(router.replace).toHaveBeenCalledWith({ pathname: '/sign-up', params });
  backToSignIn(router, email);
  expect(router.dismissTo).toHaveBeenCalledWith({ pathname: '/sign-in', params });
});

test('large and small title say the same, the small one on one line', () => {
  render(<AuthScaffold title={'Accounts on\n'} accent="This Phone" />);
  expect(screen.getByRole('heading', { name: 'Accounts on This Phone' })).toBeVisible();
  const titles = screen.getAllByText(/^Accounts on/, {
    includeHiddenElements: true,
    normalizer: (text) => text,
  });
  expect(titles.map(({ props }) => [props.children].flat(2)[0])).toEqual([
    'Accounts on This Phone',
    'Accounts on\n',
  ]);
});

test('a header of its own takes the place of the buttons, but not of the progress', () => {
  render(
    <AuthScaffold
      title="Sign up"
      header={<Text>Logo</Text>}
      onBack={jest.fn()}
      progress={{ step: 3, total: 7 }}
    />,
  );
  expect(screen.getByText('Logo')).toBeVisible();
  expect(screen.queryByRole('button', { name: 'Go Back' })).toBeNull();
  expect(screen.getByLabelText('Step 3 of 7')).toBeVisible();
});

test('the main button comes before the footnote below it', () => {
  render(<AuthScaffold title="Sign in" footer={<Text>Go on</Text>} footnote={<Text>New?</Text>} />);
  expect(screen.getAllByText(/Go on|New/).map(({ props }) => props.children)).toEqual([
    'Go on',
    'New?',
  ]);
});

test('the progress tells where the teacher is', () => {
  render(<AuthProgress step={3} total={7} />);
  expect(screen.getByRole('progressbar')).toHaveAccessibilityValue({ min: 1, max: 7, now: 3 });
});

function PageWithHelp() {
  const help = useAuthHelp('reset');
  return (
    <>
      <Button label="Help" onPress={help.open} />
      {help.modal}
    </>
  );
}

test('help writes to the support, and a phone without mail is no failure', () => {
  jest.useFakeTimers();
  const open = jest.spyOn(links, 'open').mockRejectedValue(new Error('No mail app.'));
  render(<PageWithHelp />);
  fireEvent.press(screen.getByRole('button', { name: 'Help' }));
  expect(screen.getByText('Need help resetting your password?')).toBeOnTheScreen();
  act(() => jest.advanceTimersByTime(400));
  fireEvent.press(screen.getByRole('button', { name: 'Email Support' }));
  expect(open).toHaveBeenCalledWith(
    expect.stringMatching(/^mailto:.+@.+\?subject=Help%20with%20ELOM$/),
  );
  jest.useRealTimers();
});
