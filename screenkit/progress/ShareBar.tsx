/*
 * Draws one bar split into coloured parts, each as wide as its count asks. The bar has a single
 * label for the screen reader, so that label has to tell all the shares.
 */
import { StyleSheet, View } from 'react-native';
import { Figure } from '@/presentation/Figure';
import { color } from '@/presentation/tokens/colours';
import { radius, space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';

type ShareBarProps = {
  /** Tells all shares, in the language of the app. */
  label: string;
  shares: readonly { key: string; count: number; fill: string }[];
};

/** A whole, divided by how many fall to each share. */
export function ShareBar({ label, shares }: ShareBarProps) {
  const { paint } = usePresentation();
  // With no basis of their own, the parts divide the width by count alone: 3 and 1 take three
  // quarters and one quarter of what the gaps leave. Zero counts are dropped, or they would still
  // add a gap.
  return (
    <Figure label={label} style={paint(styles.bar)}>
      {shares
        .filter(({ count }) => count > 0)
        .map(({ key, count, fill }) => (
          <View
            key={key}
            style={[paint({ backgroundColor: fill }), { flexBasis: 0, flexGrow: count }]}
          />
        ))}
    </Figure>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    gap: space.px,
    height: space[3],
    overflow: 'hidden',
    borderRadius: radius.pill,
    backgroundColor: color.surfaceSunken,
  },
});
