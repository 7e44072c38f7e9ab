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
    async lift() {
      // A finger that rests before it lifts flings nothing.
      await page.waitForTimeout(100);
      await touch('touchEnd');
      await browser.detach();
    },
  };
}

export async function drag(page: Page, ...points: [Point, Point, ...Point[]]) {
  const finger = await putFinger(page, ...points);
  await finger.lift();
}

/** Scrolls fast, as by a flick of the thumb. */
export async function fling(page: Page, distance: number) {
  const browser = await page.context().newCDPSession(page);
  await browser.send('Input.synthesizeScrollGesture', {
    x: 180,
    y: 400,
    yDistance: -distance,
    speed: 5000,
    preventFling: false,
    gestureSourceType: 'touch',
  });
  await browser.detach();
}
