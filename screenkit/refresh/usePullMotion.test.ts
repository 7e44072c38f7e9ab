import { act, renderHook } from '@testing-library/react-native';
import { makeMutable } from 'react-native-reanimated';
import { usePullMotion } from './usePullMotion';

beforeEach(() => jest.useFakeTimers());

const passTime = (ms: number) => act(() => jest.advanceTimersByTime(ms));

function renderPull(startsRefreshing = false) {
  const scrollY = makeMutable(0);
  const { result } = renderHook(() => usePullMotion(startsRefreshing, scrollY));
  const motion = result.current;
  passTime(50);
  return {
    ...motion,
    scrollY,
    /** Pulls the page to where letting go refreshes, and lets go. */
    pullAndRelease() {
      motion.dragging.set(true);
      motion.pull.set(60);
      motion.armed.set(true);
      passTime(50);
      return motion.letGo(true);
    },
  };
}

test('rests while it refreshes, and folds back when the mark has turned into its dots', () => {
  const page = renderPull();
  expect(page.pullAndRelease()).toBe(true);
  page.finishRefresh();
  passTime(300);
  expect(page.pull.get()).toBeGreaterThan(40);
  expect(page.busy.get()).toBe(true);
  passTime(500);
  expect(page.pull.get()).toBe(0);
  expect(page.busy.get()).toBe(false);
  expect(page.morph.get()).toBe(0);
});

test.each([0, 100, 300, 450, 550])(
  'can be pulled again when it was scrolled %d ms after a short refresh',
  (delayMs) => {
    const page = renderPull();
    page.pullAndRelease();
    page.finishRefresh();
    passTime(delayMs);
    page.scrollY.set(20);
    passTime(50);
    page.scrollY.set(0);
    passTime(1000);
    expect(page.busy.get()).toBe(false);
    expect(page.pullAndRelease()).toBe(true);
  },
);

test('scrolling on closes the gap, and the refresh goes on', () => {
  const page = renderPull();
  page.pullAndRelease();
  passTime(600);
  expect(page.pull.get()).toBeCloseTo(48);
  page.scrollY.set(9);
  passTime(400);
  expect(page.pull.get()).toBe(0);
  expect(page.busy.get()).toBe(true);
  page.finishRefresh();
  passTime(400);
  expect(page.busy.get()).toBe(false);
});

test('a refresh that begins while another folds away holds the page again', () => {
  const page = renderPull();
  page.pullAndRelease();
  passTime(600);
  page.finishRefresh();
  passTime(100);
  page.startRefresh();
  passTime(800);
  expect(page.pull.get()).toBeCloseTo(48);
  page.finishRefresh();
  passTime(400);
  expect(page.busy.get()).toBe(false);
});

test('a drag that is cancelled, or is let go too early, refreshes nothing', () => {
  const page = renderPull();
  page.dragging.set(true);
  page.pull.set(60);
  page.armed.set(true);
  expect(page.letGo(false)).toBe(false);
  page.dragging.set(true);
  page.pull.set(40);
  expect(page.letGo(true)).toBe(false);
  passTime(600);
  expect(page.pull.get()).toBe(0);
  expect(page.busy.get()).toBe(false);
});
