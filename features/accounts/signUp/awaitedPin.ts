import { systemClock } from '@/platform/clock';
import { secureStore } from '@/platform/secureStore';
import { forgetStored } from '@/records/preferences/storedValue';

/** When the last PIN was mailed that nobody has typed yet, and to which address. */
const KEY = 'elom.awaited_pin';

/** How long the server lets an address wait after each mail. */
export const PAUSE_S = 60;

/**
 * Notes a PIN that is on its way. The teacher reads it in another app, and the phone may end this one
 * meanwhile. Where nothing can be stored, they wait for the next PIN.
 */
export const noteAwaitedPin = (email: string): Promise<void> =>
  secureStore.set(KEY, `${systemClock.now()} ${email}`).catch(() => undefined);

/** Whether the address waits because of a PIN. It may also wait after a link, or after a PIN that was typed. */
export async function isPinAwaited(email: string): Promise<boolean> {
  const [mailedAt, address] = ((await secureStore.get(KEY)) ?? '').split(' ');
  return address === email && Math.abs(systemClock.now() - Number(mailedAt)) < PAUSE_S * 1000;
}

export const forgetAwaitedPin = () => forgetStored(KEY);
