import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { AppState } from 'react-native';
import { ToastHost } from './ToastHost';
import { type ToastOptions, useToastStore } from './toastStore';

const shown = () =>
  useToastStore
    .getState()
    .toasts.map(({ message }) => message)
    .join();
const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));

const textNamed = (text: string) => screen.getByText(text, { includeHiddenElements: true });

/** Measures where the action has room, as the phone would. */
function measureAction(message: string, label: string) {
  const measureText = (text: string, width: number) =>
    fireEvent(textNamed(text), 'textLayout', { nativeEvent: { lines: [{ width }] } });
  measureText(label, 40);
  measureText(message, 100);
}

const layOut = (message: string, height: number) =>
  fireEvent(textNamed(message), 'layout', { nativeEvent: { layout: { height } } });

/** Shows a toast and lays it out. */
function show(message: string, options?: ToastOptions) {
  act(() => useToastStore.getState().show(message, options));
  if (options?.action) measureAction(message, options.action.label);
  layOut(message, 68);
}

beforeEach(() => {
  jest.useFakeTimers();
  AppState.currentState = 'active';
  useToastStore.setState({ toasts: [] });
  render(<ToastHost />);
});

test('a toast leaves by itself, later when it has more to read', async () => {
  show('Saved');
  await pass(3900);
  expect(shown()).toBe('Saved');
  await pass(400);
  expect(shown()).toBe('');

  show('Sent', { description: 'It will arrive in a minute.' });
  await pass(5900);
  expect(shown()).toBe('Sent');
  await pass(400);
  expect(shown()).toBe('');
});

test('a newer toast stops the time of the older one', async () => {
  show('First');
  await pass(1000);
  show('Second');
  await pass(4300);
  expect(shown()).toBe('First');
  await pass(2700);
  expect(shown()).toBe('First');
  await pass(600);
  expect(shown()).toBe('');
});

test('a new toast shows before it has been measured, above others too', () => {
  show('First');
  act(() => useToastStore.getState().show('Second'));
  screen.getByText('Second');
  expect(screen.queryByText('First')).toBeNull();
});

test('a finger on the card holds it', async () => {
  show('Saved');
  await pass(2000);
  fireEvent(screen.getByText('Saved'), 'touchStart');
  await pass(10_000);
  fireEvent(screen.getByText('Saved'), 'touchEnd');
  await pass(1900);
  expect(shown()).toBe('Saved');
  await pass(400);
  expect(shown()).toBe('');
});

test('an action that fails can be tried again', async () => {
  let isOnline = false;
  const onPress = jest.fn(async () => {
    await new Promise((resolve) => setTimeout(resolve, 20_000));
    if (!isOnline) throw new Error('offline');
  });
  show('Removed', { action: { label: 'Undo', onPress } });
  const undo = () => fireEvent.press(screen.getByRole('button', { name: 'Undo: Removed' }));
  // The second tap on what the toast tells of.
  undo();
  await pass(300);
  expect(onPress).not.toHaveBeenCalled();
  undo();
  undo();
  await pass(19_000);
  expect(shown()).toBe('Removed');
  expect(screen.getByRole('button', { name: 'Dismiss notification' })).toBeDisabled();
  await pass(1000);
  expect(screen.getByText('Could not complete. Try again.')).toBeOnTheScreen();

  isOnline = true;
  undo();
  // It stays under the finger, below the text and its close button.
  expect(screen.getAllByRole('button').at(-1)).toHaveAccessibleName('Undo: Removed');
  await pass(20_000);
  expect(shown()).toBe('');
  expect(onPress).toHaveBeenCalledTimes(2);
});

test('a failure is told also when it makes the spread cards too high for the window', async () => {
  const onPress = () => Promise.reject(new Error('offline'));
  show('Archived');
  show('Removed', { action: { label: 'Undo', onPress } });
  fireEvent(screen.getByLabelText('Removed'), 'accessibilityAction', {
    nativeEvent: { actionName: 'expand' },
  });
  await pass(1000);
  fireEvent.press(screen.getByRole('button', { name: 'Undo: Removed' }));
  await pass(0);
  layOut('Removed', 900);
  // The cards scroll from now on, and are drawn anew for that.
  measureAction('Removed', 'Undo');
  expect(screen.getByText('Could not complete. Try again.')).toBeOnTheScreen();
});

test('a toast that no longer applies leaves, and its action is not run', async () => {
  let isValid = true;
  let tell = () => {};
  const onPress = jest.fn();
  const validity = {
    isValid: () => isValid,
    subscribe: (listener: () => void) => {
      tell = listener;
      return () => {};
    },
  };
  show('Archived', { validity });
  isValid = false;
  act(() => tell());
  expect(shown()).toBe('');

  isValid = true;
  show('Archived', { validity, action: { label: 'Undo', onPress } });
  await pass(300);
  isValid = false;
  fireEvent.press(screen.getByRole('button', { name: 'Undo: Archived' }));
  expect(shown()).toBe('');
  expect(onPress).not.toHaveBeenCalled();
});
