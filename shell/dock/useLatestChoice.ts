import { useLayoutEffect, useRef } from 'react';
import type { SharedValue } from 'react-native-reanimated';
import { scheduleOnRN, scheduleOnUI } from 'react-native-worklets';
import { systemClock } from '@/platform/clock';
import type { SlotKey } from './slots';
import type { NavIntent } from './useNavSelection';

export type CommitSlot = (key: SlotKey, fromDrag: boolean) => void;

/**
 * Commits choices made on the interface thread, at most one in each frame: of several, only the last.
 * A choice that waits when the dock hides is dropped.
 */
export function useLatestChoice(
  intent: SharedValue<NavIntent>,
  visible: boolean,
  onCommit: CommitSlot,
) {
  const latest = useRef({ visible, onCommit });
  const lastVersion = useRef(0);
  const cancelFrame = useRef<(() => void) | null>(null);

  useLayoutEffect(() => {
    latest.current = { visible, onCommit };
    if (!visible) dropWaiting();
  });
  useLayoutEffect(() => () => cancelFrame.current?.(), []);

  function dropWaiting() {
    cancelFrame.current?.();
    cancelFrame.current = null;
  }

  function commit(key: SlotKey, fromDrag: boolean, version: number) {
    if (latest.current.visible && version === lastVersion.current) {
      latest.current.onCommit(key, fromDrag);
    }
  }

  return function choose(key: SlotKey, fromDrag: boolean, version: number) {
    if (!latest.current.visible || version <= lastVersion.current) return;
    lastVersion.current = version;
    dropWaiting();
    cancelFrame.current = systemClock.nextFrame(() => {
      cancelFrame.current = null;
      scheduleOnUI(() => {
        'worklet';
        // A newer choice may be on its way here.
        if (intent.get().version === version) scheduleOnRN(commit, key, fromDrag, version);
      });
    });
  };
}
