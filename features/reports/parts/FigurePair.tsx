import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useFontScale } from '@/platform/fontScale';
import { color } from '@/presentation/tokens/colours';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';

/** Beyond it, two figures don't fit side by side. */
const LARGEST_TYPE = 1.3;

/** Two figures side by side with a line between them. */
export function FigurePair({ first, second }: { first: ReactNode; second: ReactNode }) {
  const { paint } = usePresentation();
  const isStacked = useFontScale() > LARGEST_TYPE;
  return (
    <View style={isStacked ? styles.column : styles.row}>
      <View style={!isStacked && styles.half}>{first}</View>
      <View style={paint(isStacked ? styles.lineAcross : styles.line)} />
      <View style={!isStacked && styles.half}>{second}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: space[4] },
  column: { gap: space[3] },
  half: { flex: 1 },
  line: { width: StyleSheet.hairlineWidth, backgroundColor: color.borderSubtle },
  lineAcross: { height: StyleSheet.hairlineWidth, backgroundColor: color.borderSubtle },
});
