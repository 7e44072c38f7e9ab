import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useSeen } from './useSeen';

type SeenFirstProps = {
  /** Each change of it brings something new under the finger. */
  shown?: unknown;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
};

/** Takes no taps until it can have been seen: a hurried second tap was meant for what stood here. */
export function SeenFirst({ shown = true, style, children }: SeenFirstProps) {
  const isSeen = useSeen(shown);
  return (
    <View collapsable={false} style={[style, !isSeen && styles.untouchable]}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ untouchable: { pointerEvents: 'none' } });
