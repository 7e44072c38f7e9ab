import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { NavigationContext } from 'expo-router/react-navigation';
import type { ContextType } from 'react';
import { Keyboard, Modal, StyleSheet, Text } from 'react-native';
import { BlurSource } from '@/platform/views/blur';
import { DOUBLE_TAP_MS } from '../useSeen';
import { Sheet, type SheetProps } from './Sheet';

const onDismiss = jest.fn();
const onClosed = jest.fn();

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
});

const sheet = ({ children = <Text>Body</Text>, ...props }: Partial<SheetProps>) => (
  <Sheet visible title="Sort" onDismiss={onDismiss} onClosed={onClosed} {...props}>
    {children}
  </Sheet>
);

const passTime = (ms: number) => act(() => jest.advanceTimersByTime(ms));

/** The phone shows the modal and lays the panel out; then the sheet rises. */
function renderOpen() {
  render(sheet({}));
  fireEvent(screen.UNSAFE_getByType(Modal), 'show');
  fireEvent(screen.getByText('Body'), 'layout', { nativeEvent: { layout: { height: 300 } } });
  passTime(1000);
}

test('asks its owner once, and closes when the owner says so', () => {
  renderOpen();
  fireEvent.press(screen.getByLabelText('Close'));
  passTime(1000);
  expect(onDismiss).toHaveBeenCalledTimes(1);
  expect(screen.getByText('Body')).toBeOnTheScreen();

  screen.rerender(sheet({ visible: false }));
  fireEvent(screen.UNSAFE_getByType(Modal), 'requestClose');
  passTime(100);
  expect(screen.getByText('Body')).toBeOnTheScreen();
  expect(onClosed).not.toHaveBeenCalled();

  passTime(1000);
  expect(screen.queryByText('Body')).toBeNull();
  expect(onClosed).toHaveBeenCalledTimes(1);
  expect(onDismiss).toHaveBeenCalledTimes(1);
});

test('takes the cursor out of the field on its page', () => {
  const dismiss = jest.spyOn(Keyboard, 'dismiss');
  renderOpen();
  expect(dismiss).toHaveBeenCalled();
});

test('opens again in the middle of closing', () => {
  renderOpen();
  screen.rerender(sheet({ visible: false }));
  passTime(100);
  screen.rerender(sheet({}));
  passTime(1000);
  expect(screen.getByText('Body')).toBeOnTheScreen();
  expect(onClosed).not.toHaveBeenCalled();
});

test('goes when it was never shown', () => {
  render(sheet({}));
  screen.rerender(sheet({ visible: false }));
  passTime(DOUBLE_TAP_MS);
  expect(screen.queryByText('Body')).toBeNull();
  expect(onClosed).toHaveBeenCalledTimes(1);
});

test('leaves with its page and comes back with it, which closes nothing', () => {
  const listeners: Record<string, () => void> = {};
  let isInFront = true;
  const page = {
    isFocused: () => isInFront,
    addListener: (event: string, listener: () => void) => {
      listeners[event] = listener;
      return () => {};
    },
  } as unknown as ContextType<typeof NavigationContext>;
  const onPage = (props: Partial<SheetProps>) => (
    <NavigationContext value={page}>{sheet(props)}</NavigationContext>
  );
  const bring = (toFront: boolean) => {
    isInFront = toFront;
    act(() => listeners[toFront ? 'focus' : 'blur']?.());
    passTime(1000);
  };

  render(onPage({}));
  bring(false);
  expect(screen.queryByText('Body')).toBeNull();
  bring(true);
  expect(screen.getByText('Body')).toBeOnTheScreen();
  bring(false);
  expect(onClosed).not.toHaveBeenCalled();
  screen.rerender(onPage({ visible: false }));
  expect(onClosed).toHaveBeenCalledTimes(1);
});

test('no body ends under the footer', () => {
  const body = jest.fn(() => <Text>Body</Text>);
  render(sheet({ children: body, footer: <Text>Footer</Text> }));
  expect(body).toHaveBeenLastCalledWith(24);
  fireEvent(screen.getByText('Footer'), 'layout', { nativeEvent: { layout: { height: 76 } } });
  expect(body).toHaveBeenLastCalledWith(100);

  const roomLeft = () =>
    StyleSheet.flatten(screen.UNSAFE_getByType(BlurSource).props.style).paddingBottom;
  expect(roomLeft()).toBeUndefined();
  screen.rerender(sheet({ footer: <Text>Footer</Text> }));
  expect(roomLeft()).toBe(100);
});
