import { type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useScreenFocus } from '@/platform/screenFocus';
import { useSeen } from '@/presentation/useSeen';

type SettledPageProps = {
  /** Each change of it brings something else under the finger. */
  shown: unknown;
  children: ReactNode;
};

/**
 * Takes no taps until the page has been in front for a moment. Forms close with their save and
 * uncover it: the second tap of a hurried hand was meant for them.
 */
export function SettledPage({ shown, children }: SettledPageProps) {
  const focus = useScreenFocus();
  const [isInFront, setInFront] = useState(focus.isFocused);
  useEffect(() => focus.subscribe(setInFront), [focus]);
  const isSeen = useSeen(isInFront ? shown : null);
  return (
    <View style={[styles.page, !(isInFront && isSeen) && styles.untouchable]}>{children}</View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  untouchable: { pointerEvents: 'none' },
});
