import type { Page } from '@playwright/test';
import { timeBetween } from './answerTime';

/**
 * In the page: marks the next key, the first frame with its letter, and the first with another text
 * of the pattern, which counts what the letter leaves.
 */
function markLetter(pattern: string) {
  const afterFrame = (mark: string) =>
    requestAnimationFrame(() => setTimeout(() => performance.mark(mark)));
  const count = () => new RegExp(pattern).exec(document.body.textContent ?? '')?.[0];
  const before = count();
  const changes = new MutationObserver(() => {
    if (count() === before) return;
    changes.disconnect();
    afterFrame('found');
  });
  performance.clearMarks();
  const field = document.activeElement;
  field?.addEventListener('input', () => afterFrame('shown'), { once: true });
  field?.addEventListener(
    'keydown',
    ({ timeStamp }) => {
      performance.mark('typed', { startTime: timeStamp });
      changes.observe(document, { subtree: true, childList: true, characterData: true });
    },
    { once: true },
  );
}

/**
 * How long a teacher waits from a letter until the focused field shows it, or until the list has
 * followed, as its count tells. In milliseconds.
 */
export async function timeOfLetter(
  page: Page,
  letter: string,
  { to, count }: { to: 'shown' | 'found'; count: RegExp },
): Promise<number> {
  await page.evaluate(markLetter, count.source);
  return timeBetween(page, { from: 'typed', to }, async () => {
    await page.keyboard.press(letter);
    await page.waitForFunction(() => performance.getEntriesByName('found').length > 0, null, {
      polling: 250,
    });
  });
}
