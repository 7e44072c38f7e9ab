import { create } from 'zustand';
import { formatLRN } from '@/domain/people/lrn';
import { makeOrderedWork } from '@/platform/orderedWork';
import { secureStore } from '@/platform/secureStore';
import { forgetStored } from './storedValue';

const KEY = 'elom.lrn-hidden';

/** Stands in place of a learner reference number, and is as wide as one. */
export const LRN_MASK = '••••••-••-••••';

type LrnVisibilityState = { hidden: boolean; toggle: () => void; clear: () => Promise<void> };

/** Whether learner reference numbers are masked on the screens. */
export const useLrnVisibility = create<LrnVisibilityState>((set, get) => {
  const inTurn = makeOrderedWork();
  let changes = 0;

  async function readStored() {
    const stored = await secureStore.get(KEY);
    if (changes === 0) set({ hidden: stored === '1' });
  }
  // Unreadable: the numbers show, as on a new phone.
  readStored().catch(() => undefined);

  return {
    hidden: false,
    toggle() {
      changes += 1;
      const hidden = !get().hidden;
      set({ hidden });
      // The choice holds for today even when the phone can't store it.
      inTurn(() => secureStore.set(KEY, hidden ? '1' : '0')).catch(() => undefined);
    },
    async clear() {
      changes += 1;
      set({ hidden: false });
      await inTurn(() => forgetStored(KEY));
    },
  };
});

export function displayLrn(lrn: string, hidden: boolean): string {
  return hidden ? LRN_MASK : formatLRN(lrn);
}
