import { createContext, type ReactNode, use, useEffect, useState } from 'react';
import { StyleSheet, View, type ViewProps } from 'react-native';
import { useScreenFocus } from '@/platform/screenFocus';
import { useSeen } from '@/presentation/useSeen';

type SettledPageProps = {
  /** Each change of it brings something else under the finger. */
  shown?: unknown;
  children: ReactNode;
};

/** False until the page around can have been seen. */
export const SettledContext = createContext(true);

/**
 * The page takes no taps until it has been in front for a moment, but scrolls at once. What closes or
 * opens uncovers it: the second tap of a hurried hand was meant for what stood there before.
 */
export function SettledPage({ shown = true, children }: SettledPageProps) {
  const focus = useScreenFocus();
  const [isInFront, setInFront] = useState(focus.isFocused);
  useEffect(() => focus.subscribe(setInFront), [focus]);
  const isSeen = useSeen(isInFront ? shown : null);
  return <SettledContext value={isInFront && isSeen}>{children}</SettledContext>;
}

/** Whatever else than its scrolling content takes taps on a page: a header, a bar, a round button. */
export function SettledView({ style, ...view }: ViewProps) {
  const isSettled = use(SettledContext);
  return <View {...view} style={[style, !isSettled && styles.untouchable]} />;
}

const styles = StyleSheet.create({ untouchable: { pointerEvents: 'none' } });
