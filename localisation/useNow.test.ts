import { act, renderHook } from '@testing-library/react-native';
import { AppState } from 'react-native';
import { relativeTime } from './dateTexts';
import { useDevicePreferences } from './devicePreferencesStore';
import { useNow } from './useNow';

const at = (time: string) => new Date(`2026-09-14T${time}Z`);
const pass = (ms: number) => act(() => jest.advanceTimersByTime(ms));

let listeners: ((state: 'active' | 'background') => void)[];
const tellApp = (state: 'active' | 'background') =>
  act(() => {
    for (const listener of listeners) listener(state);
  });

beforeEach(() => {
  jest.useFakeTimers({ now: at('10:00:30.250') });
  listeners = [];
  jest.spyOn(AppState, 'addEventListener').mockImplementation((_event, listener) => {
    listeners.push(listener);
    return { remove: () => listeners.splice(listeners.indexOf(listener), 1) };
  });
});
afterEach(() => {
  useDevicePreferences.setState({ language: 'en' });
  jest.useRealTimers();
});

test('ticks on the whole minute, then every minute', () => {
  const { result, unmount } = renderHook(() => useNow());
  expect(result.current).toEqual(at('10:00:30.250'));
  pass(29_749);
  expect(result.current).toEqual(at('10:00:30.250'));
  pass(1);
  expect(result.current).toEqual(at('10:01:00.000'));
  pass(60_000);
  expect(result.current).toEqual(at('10:02:00.000'));

  unmount();
  expect(jest.getTimerCount()).toBe(0);
  expect(listeners).toEqual([]);
});

test('is renewed when the teacher comes back to the app', () => {
  const { result } = renderHook(() => useNow());
  jest.setSystemTime(at('10:00:41.000'));
  tellApp('background');
  expect(result.current).toEqual(at('10:00:30.250'));
  tellApp('active');
  expect(result.current).toEqual(at('10:00:41.000'));
});

function useTimeSince(then: Date) {
  return relativeTime(then.getTime(), useNow().getTime());
}

test('has the texts of an open screen written again when the language changes', () => {
  const { result } = renderHook(() => useTimeSince(at('09:58:00.000')));
  expect(result.current).toBe('3 minutes ago');
  jest.setSystemTime(at('10:00:35.000'));
  act(() => useDevicePreferences.setState({ language: 'fil' }));
  expect(result.current).toBe('3 minuto ang nakalipas');
});

test('follows a change of period from the next whole second', () => {
  const { result, rerender } = renderHook(({ period }: { period: number }) => useNow(period), {
    initialProps: { period: 60_000 },
  });
  rerender({ period: 1000 });
  pass(750);
  expect(result.current).toEqual(at('10:00:31.000'));
  pass(1000);
  expect(result.current).toEqual(at('10:00:32.000'));
  expect(jest.getTimerCount()).toBe(1);
});
