import type { Page } from '@playwright/test';

type Point = [x: number, y: number];

/** Puts a finger on the page and leads it along the points. It stays until `lift`. */
export async function putFinger(page: Page, ...[start, ...way]: [Point, ...Point[]]) {
  const browser = await page.context().newCDPSession(page);
  let [x, y] = start;
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd') =>
    browser.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: type === 'touchEnd' ? [] : [{ x, y }],
    });

  async function lead(...points: Point[]) {
    for (const [endX, endY] of points) {
      const [startX, startY] = [x, y];
      for (let step = 1; step <= 10; step++) {
        x = startX + ((endX - startX) * step) / 10;
        y = startY + ((endY - startY) * step) / 10;
        await touch('touchMove');
        await page.waitForTimeout(16);
      }
    }
  }
  await touch('touchStart');
  await lead(...way);
  return {
    lead,
    /** A finger that rests before it lifts flings nothing. */
    async lift(restMs = 100) {
      await page.waitForTimeout(restMs);
      await touch('touchEnd');
      await browser.detach();
    },
  };
}

export async function drag(page: Page, ...points: [Point, Point, ...Point[]]) {
  const finger = await putFinger(page, ...points);
  await finger.lift();
}

const FLICK = 500;

/** Scrolls fast, at least as far as the distance, by flicks of the thumb. */
export async function fling(page: Page, distance: number) {
  const ends: [Point, Point] = [
    [180, 150 + FLICK],
    [180, 150],
  ];
  if (distance < 0) ends.reverse();
  for (let left = Math.abs(distance); left > 0; left -= FLICK) {
    const finger = await putFinger(page, ...ends);
    await finger.lift(0);
  }
}
