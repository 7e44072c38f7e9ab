import { cpus, loadavg } from 'node:os';
import type { Page } from '@playwright/test';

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
  const browser = await page.context().newCDPSession(page);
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
  await browser.detach();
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

/** How much longer work may take, since other programs share the processors and their memory. */
export const crowding = () => Math.max(1, (loadavg()[0] ?? 0) / cpus().length);
