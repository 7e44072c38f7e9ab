import { create } from 'zustand';
import { systemClock } from '@/platform/clock';

/** Most saves end sooner. A spinner that flashes past them would only hold them up. */
const SHOWN_AFTER_MS = 200;

const underWay = new Set<string>();

/** The key of the register whose save takes long enough to be shown. */
export const useSavingStore = create<{ key: string | null }>(() => ({ key: null }));

/** Does the work, unless the register is being saved already. */
export async function whileSaving(key: string, work: () => Promise<void>): Promise<void> {
  if (underWay.has(key)) return;
  underWay.add(key);
  const cancel = systemClock.after(SHOWN_AFTER_MS, () => useSavingStore.setState({ key }));
  try {
    await work();
  } finally {
    underWay.delete(key);
    cancel();
    if (useSavingStore.getState().key === key) useSavingStore.setState({ key: null });
  }
}
