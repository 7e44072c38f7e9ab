import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { hairline } from '@/presentation/cardParts';
import { color } from '@/presentation/tokens/colours';
import { space } from '@/presentation/tokens/sizes';
import { useIsLargeType } from '@/presentation/useIsLargeType';
import { usePresentation } from '@/presentation/usePresentation';

/** Two figures side by side with a line between them. */
export function FigurePair({ first, second }: { first: ReactNode; second: ReactNode }) {
  const { paint } = usePresentation();
  const isStacked = useIsLargeType();
  return (
    <View style={isStacked ? styles.column : styles.row}>
      <View style={!isStacked && styles.half}>{first}</View>
      <View style={paint(isStacked ? hairline : styles.line)} />
      <View style={!isStacked && styles.half}>{second}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: space[4] },
  column: { gap: space[3] },
  half: { flex: 1 },
  line: { width: StyleSheet.hairlineWidth, backgroundColor: color.borderSubtle },
});
