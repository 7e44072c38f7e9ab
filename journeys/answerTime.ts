import type { Locator, Page } from '@playwright/test';
import { workBetween } from './pageWork';

/** How much slower than this machine a teacher's phone is. */
export const SLOWER = 4;

type Marks = { from: string; to: string };

/** What a tap brings: an element with that text. */
export type Answer = { selector: string; text?: string };

/**
 * The time that a teacher waits between two of the page's marks, in milliseconds. Meanwhile the
 * page's own thread is as slow as a phone's.
 */
export async function timeBetween(
  page: Page,
  { from, to }: Marks,
  act: () => Promise<unknown>,
): Promise<number> {
  const browser = await page.context().newCDPSession(page);
  await browser.send('Emulation.setCPUThrottlingRate', { rate: SLOWER });
  await act();
  await browser.send('Emulation.setCPUThrottlingRate', { rate: 1 });
  await browser.detach();
  const [start, end] = await page.evaluate(
    (names) => names.map((name) => performance.getEntriesByName(name)[0]?.startTime),
    [from, to],
  );
  if (start === undefined || end === undefined) {
    throw new Error(`The page did not get from ${from} to ${to}.`);
  }
  return end - start;
}

/** In the page: marks the next touch's end or key, and the end of the first frame that shows its answer. */
function markAnswer({ selector, text = '', to = 'pointerup' }: Answer & { to?: string }) {
  const isSeen = (element: Element) =>
    element.textContent?.includes(text) &&
    element.checkVisibility({ visibilityProperty: true, opacityProperty: true });
  // To look at every frame would be work itself.
  const changes = new MutationObserver(() => {
    if (![...document.querySelectorAll(selector)].some(isSeen)) return;
    changes.disconnect();
    requestAnimationFrame(() => setTimeout(() => performance.mark('answered')));
  });
  function follow({ timeStamp }: Event) {
    // A busy page hears of the touch later.
    performance.mark('tapped', { startTime: timeStamp });
    changes.observe(document, {
      subtree: true,
      childList: true,
      attributes: true,
      characterData: true,
    });
  }
  performance.clearMarks();
  document.addEventListener(to, follow, { capture: true, once: true });
}

const TAP: Marks = { from: 'tapped', to: 'answered' };

async function untilAnswered(page: Page) {
  const isAnswered = () => performance.getEntriesByName('answered').length > 0;
  // Asking at every frame would be work itself.
  await page.waitForFunction(isAnswered, null, { polling: 250 });
}

async function tapUntil(page: Page, target: Locator) {
  // What lies under the finger was looked for before: it would count as the app's work.
  await target.tap({ force: true });
  await untilAnswered(page);
}

/** How long a teacher waits from a tap until its answer is drawn, in milliseconds. */
export async function timeToAnswer(page: Page, target: Locator, answer: Answer): Promise<number> {
  await target.tap({ trial: true });
  await page.evaluate(markAnswer, answer);
  return timeBetween(page, TAP, () => tapUntil(page, target));
}

/** How long a teacher waits from a key until the focused field's page has drawn its answer. */
export async function timeToAnswerKey(page: Page, key: string, answer: Answer): Promise<number> {
  await page.evaluate(markAnswer, { ...answer, to: 'keydown' });
  return timeBetween(page, TAP, async () => {
    await page.keyboard.press(key);
    await untilAnswered(page);
  });
}

/** The processor's time from a tap to its answer, in milliseconds on a phone: without the waiting. */
export async function workToAnswer(page: Page, target: Locator, answer: Answer): Promise<number> {
  await target.tap({ trial: true });
  await page.evaluate(markAnswer, answer);
  return SLOWER * (await workBetween(page, TAP, () => tapUntil(page, target)));
}

export const median = (times: readonly number[]) =>
  [...times].sort((a, b) => a - b)[Math.floor(times.length / 2)] as number;
