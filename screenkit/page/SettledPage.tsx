import { createContext, type ReactNode, use, useEffect, useLayoutEffect, useState } from 'react';
import { StyleSheet, View, type ViewProps } from 'react-native';
import { createStore, type StoreApi, useStore } from 'zustand';
import { systemClock } from '@/platform/clock';
import { useScreenFocus } from '@/platform/screenFocus';
import { DOUBLE_TAP_MS } from '@/presentation/useSeen';

type SettledPageProps = {
  /** Each change of it brings something else under the finger. */
  shown?: unknown;
  children: ReactNode;
};

/** A store, since a context that changes has React look through the whole page. */
const SettledContext = createContext<StoreApi<boolean>>(createStore(() => true));

/** False until the page around can have been seen. */
export const useIsSettled = () => useStore(use(SettledContext));

/**
 * The page takes no taps until it has been in front for a moment, but scrolls at once. What closes or
 * opens uncovers it: the second tap of a hurried hand was meant for what stood there before.
 */
export function SettledPage({ shown = true, children }: SettledPageProps) {
  const focus = useScreenFocus();
  const [{ isSettled, settle }] = useState(makeSettling);
  // biome-ignore lint/correctness/useExhaustiveDependencies: what is shown only says when.
  useLayoutEffect(() => {
    settle(focus.isFocused());
    return () => settle(false);
  }, [shown]);
  useEffect(() => focus.subscribe(settle), [focus, settle]);
  return <SettledContext value={isSettled}>{children}</SettledContext>;
}

function makeSettling() {
  const isSettled = createStore(() => false);
  let stopWaiting = () => {};
  return {
    isSettled,
    /** Waits anew, as long as the page is in front. */
    settle: (isInFront: boolean) => {
      stopWaiting();
      isSettled.setState(false, true);
      if (isInFront) {
        stopWaiting = systemClock.after(DOUBLE_TAP_MS, () => isSettled.setState(true, true));
      }
    },
  };
}

/** Whatever else than its scrolling content takes taps on a page: a header, a bar, a round button. */
export function SettledView({ style, ...view }: ViewProps) {
  const isSettled = useIsSettled();
  return <View collapsable={false} {...view} style={[style, !isSettled && styles.untouchable]} />;
}

const styles = StyleSheet.create({ untouchable: { pointerEvents: 'none' } });
