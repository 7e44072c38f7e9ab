import type { CDPSession, Page } from '@playwright/test';

async function withBrowser(page: Page, act: (browser: CDPSession) => Promise<unknown>) {
  const browser = await page.context().newCDPSession(page);
  await act(browser);
  await browser.detach();
}

/** Moves a finger down the page, or up it by a negative distance, and lets go. */
export function drag(page: Page, fromY: number, distance: number) {
  return withBrowser(page, async (browser) => {
    const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', travel?: number) =>
      browser.send('Input.dispatchTouchEvent', {
        type,
        touchPoints: travel === undefined ? [] : [{ x: 180, y: fromY + travel }],
      });
    await touch('touchStart', 0);
    for (let step = 1; step <= 10; step++) {
      await touch('touchMove', (distance * step) / 10);
      await page.waitForTimeout(16);
    }
    await touch('touchEnd');
  });
}

/** Scrolls fast, as by a flick of the thumb. */
export function fling(page: Page, distance: number) {
  return withBrowser(page, (browser) =>
    browser.send('Input.synthesizeScrollGesture', {
      x: 180,
      y: 400,
      yDistance: -distance,
      speed: 5000,
      preventFling: false,
      gestureSourceType: 'touch',
    }),
  );
}

type TraceEvent = {
  name: string;
  pid: number;
  tid: number;
  /** When it began, and how long the processor worked on it, in microseconds. */
  ts: number;
  tdur?: number;
  args?: { name?: string };
};

async function recordWork(page: Page, act: () => Promise<unknown>): Promise<TraceEvent[]> {
  const events: TraceEvent[] = [];
  await withBrowser(page, async (browser) => {
    browser.on('Tracing.dataCollected', ({ value }) => {
      events.push(...(value as unknown as TraceEvent[]));
    });
    const isComplete = new Promise((resolve) => browser.once('Tracing.tracingComplete', resolve));
    await browser.send('Tracing.start', {
      transferMode: 'ReportEvents',
      traceConfig: { includedCategories: ['toplevel', 'devtools.timeline', 'blink.user_timing'] },
    });
    await act();
    await browser.send('Tracing.end');
    await isComplete;
  });
  return events;
}

/**
 * The longest piece of work on the page's own thread meanwhile, in milliseconds of the processor's
 * time: other tests keep the machine busy, and must not count.
 */
export async function longestWork(page: Page, act: () => Promise<unknown>): Promise<number> {
  const events = await recordWork(page, act);
  const threadOf = ({ pid, tid }: TraceEvent) => `${pid} ${tid}`;
  // The database runs scripts too, in a worker of its own.
  const pages = new Set(events.filter(({ args }) => args?.name === 'CrRendererMain').map(threadOf));
  const scripted = new Set(
    events
      .filter((event) => event.name === 'FunctionCall' && pages.has(threadOf(event)))
      .map(threadOf),
  );
  const work = events.filter(
    (event) => event.name.endsWith('RunTask') && scripted.has(threadOf(event)),
  );
  if (!work.some(({ tdur }) => tdur)) throw new Error('The browser recorded no work.');
  return Math.max(...work.map(({ tdur = 0 }) => tdur)) / 1000;
}

/** The processor's time for all work of the page, its database included, between two of its marks. */
export async function workBetween(
  page: Page,
  marks: { from: string; to: string },
  act: () => Promise<unknown>,
): Promise<number> {
  const events = await recordWork(page, act);
  const from = events.find(({ name }) => name === marks.from);
  const to = events.find(({ name }) => name === marks.to);
  if (!from || !to) throw new Error(`The page did not get from ${marks.from} to ${marks.to}.`);
  const work = events.filter(
    ({ name, pid, ts }) =>
      name === 'ThreadControllerImpl::RunTask' && pid === from.pid && ts > from.ts && ts < to.ts,
  );
  return work.reduce((sum, { tdur = 0 }) => sum + tdur, 0) / 1000;
}
