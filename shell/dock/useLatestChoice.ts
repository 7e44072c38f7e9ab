import { useLayoutEffect, useRef } from 'react';
import type { SharedValue } from 'react-native-reanimated';
import { scheduleOnRN, scheduleOnUI } from 'react-native-worklets';
import { systemClock } from '@/platform/clock';
import { showTab } from '../navigation/shownTabStore';
import type { SlotKey } from './slots';
import type { NavIntent } from './useNavSelection';

/** The frame that shows a chosen tab reaches the screen before the navigation begins its work. */
const AFTER_DRAWING_MS = 16;

export type CommitSlot = (key: SlotKey, fromDrag: boolean) => void;

/**
 * Shows a tab chosen on the interface thread at once, and commits the choice after that, at most one in
 * each frame: of several, only the last. A choice that waits when the dock hides is dropped.
 */
export function useLatestChoice(
  intent: SharedValue<NavIntent>,
  visible: boolean,
  onCommit: CommitSlot,
) {
  const latest = useRef({ visible, onCommit });
  const lastVersion = useRef(0);
  const cancelWaiting = useRef<(() => void) | null>(null);

  useLayoutEffect(() => {
    latest.current = { visible, onCommit };
    if (!visible && cancelWaiting.current) {
      dropWaiting();
      showTab(null);
    }
  });
  useLayoutEffect(() => () => cancelWaiting.current?.(), []);

  function dropWaiting() {
    cancelWaiting.current?.();
    cancelWaiting.current = null;
  }

  function commit(key: SlotKey, fromDrag: boolean, version: number) {
    cancelWaiting.current = systemClock.after(AFTER_DRAWING_MS, () => {
      cancelWaiting.current = null;
      if (latest.current.visible && version === lastVersion.current) {
        latest.current.onCommit(key, fromDrag);
      }
    });
  }

  return function choose(key: SlotKey, fromDrag: boolean, version: number) {
    if (!latest.current.visible || version <= lastVersion.current) return;
    lastVersion.current = version;
    dropWaiting();
    // The tab is drawn already. What the navigation makes of the choice takes longer.
    showTab(key);
    cancelWaiting.current = systemClock.nextFrame(() => {
      cancelWaiting.current = null;
      scheduleOnUI(() => {
        'worklet';
        // A newer choice may be on its way here.
        if (intent.get().version === version) scheduleOnRN(commit, key, fromDrag, version);
      });
    });
  };
}
