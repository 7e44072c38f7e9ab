import { median } from './answerTime';
import { expect } from './fixtures';
import { crowding } from './pageWork';

/**
 * Prints how long each thing took on a phone, by the median of its times, and expects that it stayed
 * within its limit: in milliseconds, and longer while the machine has more to do than it can.
 */
export function expectWithin<What extends string>(
  limits: Record<What, number>,
  times: Partial<Record<What, readonly number[]>>,
  of = 'time',
) {
  for (const what of Object.keys(limits) as What[]) {
    const taken = times[what] ?? [];
    const time = median(taken);
    const each = taken.map(Math.round).join(', ');
    console.log(`${what}, ${of}: ${time.toFixed(0)} ms on a phone, the median of ${each}`);
    expect.soft(time, `${of} of ${what}`).toBeLessThan(limits[what] * crowding());
  }
}
