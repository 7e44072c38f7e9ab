import { create } from 'zustand';
import { afterNextFrame, systemClock } from '@/platform/clock';

/** Most saves end sooner. A spinner that flashes past them would only hold them up. */
const SHOWN_AFTER_MS = 200;

const underWay = new Set<string>();

/** The register or score sheet whose save takes long enough to be shown, by its draft's key. */
export const useSavingStore = create<{ key: string | null }>(() => ({ key: null }));

/**
 * Does the work, unless what has this key is being saved already. The work says when the records are
 * written: from then on it is too late for a spinner, which would only hold the toast up.
 */
export async function whileSaving(
  key: string,
  work: (written: () => void) => Promise<void>,
): Promise<void> {
  if (underWay.has(key)) return;
  underWay.add(key);
  const written = systemClock.after(SHOWN_AFTER_MS, () => useSavingStore.setState({ key }));
  try {
    await work(written);
  } finally {
    underWay.delete(key);
    written();
    if (useSavingStore.getState().key === key) useSavingStore.setState({ key: null });
  }
}

/** Ends when a new toast has been drawn. To draw the next screen at the same time would hold it back. */
export async function toastDrawn() {
  for (let frame = 0; frame < 2; frame += 1) {
    await new Promise<void>((drawn) => afterNextFrame(drawn));
  }
}
