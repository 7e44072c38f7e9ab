/*
 * Checks the order of the answers in AlertModal, when a tap counts as one, and what the back key
 * does. The question helper renders a complete question with two answers, and each test overrides
 * only the props it is about. The handlers are shared mocks, so their calls are cleared before
 * each test.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Dimensions, Modal } from 'react-native';
import { AlertModal, type AlertModalProps } from './AlertModal';

const onPrimary = jest.fn();
const onSecondary = jest.fn();
const onDismiss = jest.fn();

beforeEach(() => jest.clearAllMocks());

const question = (props: Partial<AlertModalProps>) => (
  <AlertModal
    visible
    title="Sign Out"
    message="Unsent changes stay on this phone."
    primaryLabel="Stay"
    onPrimary={onPrimary}
    secondaryLabel="Sign Out"
    onSecondary={onSecondary}
    {...props}
  />
);

/**
 * Follows the order in which the buttons are rendered, which is what the order test compares.
 */
const labels = () => screen.getAllByRole('button').map((button) => button.props.accessibilityLabel);

// 1.3 is the first type size that stacks, so 1.29 and 1.3 test both sides of the limit. The
// destructive flag changes the order only in a column.
test.each([
  ['side by side', 1.29, false, ['Sign Out', 'Stay']],
  ['side by side', 1.29, true, ['Sign Out', 'Stay']],
  ['in a column', 1.3, false, ['Stay', 'Sign Out']],
  ['in a column with the safe answer first', 1.3, true, ['Sign Out', 'Stay']],
])('the answers stand %s at type size %s', (_case, fontScale, destructive, order) => {
  // Set before the render, so that the question is laid out for this type size from the start.
  act(() => Dimensions.set({ window: { width: 360, height: 780, scale: 2, fontScale } }));
  render(question({ destructive }));
  expect(labels()).toEqual(order);
});

test('the second answer needs its handler', () => {
  render(question({ onSecondary: undefined }));
  expect(labels()).toEqual(['Stay']);
});

test('the second tap on what raised the question is no answer', () => {
  jest.useFakeTimers();
  render(question({}));
  // This press comes right after the question appears and must not count; the same press 400 ms
  // later does.
  fireEvent.press(screen.getByText('Stay'));
  expect(onPrimary).not.toHaveBeenCalled();
  act(() => jest.advanceTimersByTime(400));
  fireEvent.press(screen.getByText('Stay'));
  expect(onPrimary).toHaveBeenCalledTimes(1);
  jest.useRealTimers();
});

const pressBack = () => fireEvent(screen.UNSAFE_getByType(Modal), 'requestClose');

// The pairs count the calls of onSecondary and onDismiss, in that order. Without an onDismiss the
// second answer takes its place, and while busy neither is passed on.
test.each([
  ['gives the second answer', {}, [1, 0]],
  ['does what the owner says instead', { onDismiss }, [0, 1]],
  ['does nothing while the answer is carried out', { onDismiss, busy: true }, [0, 0]],
  ['does nothing without a second answer', { onSecondary: undefined }, [0, 0]],
])('the back key %s', (_case, props, calls) => {
  jest.useFakeTimers();
  render(question(props));
  // Jest shows and lays out nothing natively, so the test sends both events itself and lets a
  // second pass before the back key.
  fireEvent(screen.UNSAFE_getByType(Modal), 'show');
  fireEvent(screen.getByText(/Unsent/), 'layout', { nativeEvent: { layout: { height: 300 } } });
  act(() => jest.advanceTimersByTime(1000));
  pressBack();
  expect([onSecondary, onDismiss].map((answer) => answer.mock.calls.length)).toEqual(calls);
  jest.useRealTimers();
});
