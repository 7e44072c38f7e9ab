import { opensOnRelease, revealsContent } from './panelMotion';

const closed = { velocityY: 0, wasOpen: false };
const open = { velocityY: 0, wasOpen: true };

test.each([
  ['dragged up enough', { ...closed, expand: 0.45 }, true],
  ['not enough', { ...closed, expand: 0.35 }, false],
  ['dragged down a little', { ...open, expand: 0.65 }, true],
  ['dragged down enough', { ...open, expand: 0.6 }, false],
  ['flung up after a short way', { ...closed, velocityY: -501, expand: 0.05 }, true],
  ['flung down from the top', { ...open, velocityY: 501, expand: 0.95 }, false],
  ['too slow for a fling', { ...open, velocityY: 500, expand: 0.95 }, true],
])('%s', (_case, release, opens) => {
  expect(opensOnRelease(release)).toBe(opens);
});

test('content that shows stays a little longer than it took to appear', () => {
  const shownAt: boolean[] = [];
  let isShown = false;
  for (const growth of [50, 55, 45, 42]) {
    isShown = revealsContent(growth, isShown);
    shownAt.push(isShown);
  }
  expect(shownAt).toEqual([false, true, true, false]);
});
