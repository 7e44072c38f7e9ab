import type { ReactNode } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';
import { color } from '@/presentation/tokens/colours';
import { radius, space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';

type LayoutProps = { children: ReactNode; gap?: number };

export function SkeletonCard({ children, gap, style }: LayoutProps & { style?: ViewStyle }) {
  const { paint } = usePresentation();
  return <View style={[paint([styles.card, style]), { gap }]}>{children}</View>;
}

/** Draws its parts side by side. */
export function SkeletonLine({ children, gap = space[3], spread = false }: SpreadProps) {
  return <View style={[styles.line, { gap }, spread && styles.spread]}>{children}</View>;
}

type SpreadProps = LayoutProps & {
  /** Puts the first part at the start and the last one at the end. */
  spread?: boolean;
};

/** Draws a column that takes the rest of its line. */
export function SkeletonColumn({ children, gap = space[2] }: LayoutProps) {
  return <View style={[styles.column, { gap }]}>{children}</View>;
}

/** Draws its parts one above the other. */
export function SkeletonStack({ children, gap = space[2] }: LayoutProps) {
  return <View style={{ gap }}>{children}</View>;
}

const styles = StyleSheet.create({
  card: { padding: space[4], borderRadius: radius.xl, backgroundColor: color.surfaceCard },
  line: { flexDirection: 'row', alignItems: 'center' },
  spread: { justifyContent: 'space-between' },
  column: { flex: 1 },
});
