import { QUOTES, type Quote } from './quotes';

const DAY_MS = 86_400_000;

/** What one cycle shows on its last days, the next does not show on as many of its first. */
const LONGEST_GAP = 7;

/** How many days the local date is after 1 January 1970. */
export function localDayNumber(date: Date): number {
  return Math.round(Date.UTC(date.getFullYear(), date.getMonth(), date.getDate()) / DAY_MS);
}

/** The quote of a local date: the same on every phone, and each one once in every cycle. */
export function quoteForDay(date: Date): Quote {
  const day = localDayNumber(date);
  const cycle = Math.floor(day / QUOTES.length);
  const place = cycleOrder(cycle, QUOTES.length)[day - cycle * QUOTES.length];
  return QUOTES[place as number] as Quote;
}

/** The generator mulberry32: fractions from 0 up to 1. */
export function seeded(seed: number): () => number {
  let state = seed >>> 0;
  return () => {
    state = (state + 0x6d2b79f5) >>> 0;
    let mixed = Math.imul(state ^ (state >>> 15), state | 1);
    mixed ^= mixed + Math.imul(mixed ^ (mixed >>> 7), mixed | 61);
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32;
  };
}

function shuffled(cycle: number, count: number): number[] {
  const draw = seeded(Math.imul(cycle, 0x9e3779b1) ^ 0x7a4b1c3d);
  const order = Array.from({ length: count }, (_, index) => index);
  for (let last = count - 1; last > 0; last -= 1) {
    swap(order, last, Math.floor(draw() * (last + 1)));
  }
  return order;
}

const orders = new Map<number, readonly number[]>();

/** The order in which a cycle shows the quotes. */
export function cycleOrder(cycle: number, count: number): readonly number[] {
  const known = orders.get(cycle);
  if (known) return known;
  const order = shuffled(cycle, count);
  const gap = Math.min(LONGEST_GAP, Math.floor(count / 3));
  const shownLately = new Set(shuffled(cycle - 1, count).slice(count - gap));
  for (let early = 0; early < gap; early += 1) {
    if (!shownLately.has(order[early] as number)) continue;
    // The last places stay as they are: the next cycle counts on them.
    const free = order.findIndex(
      (quote, place) => place >= gap && place < count - gap && !shownLately.has(quote),
    );
    if (free !== -1) swap(order, early, free);
  }
  orders.set(cycle, order);
  return order;
}

function swap(list: number[], a: number, b: number): void {
  [list[a], list[b]] = [list[b] as number, list[a] as number];
}
