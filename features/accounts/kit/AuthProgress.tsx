import { StyleSheet, View } from 'react-native';
import { Figure } from '@/presentation/Figure';
import { color } from '@/presentation/tokens/colours';
import { radius, space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';

/** The steps count from 1. */
export type AuthProgressProps = { step: number; total: number };

/** A segment for each step of a form, filled up to the current one. */
export function AuthProgress({ step, total }: AuthProgressProps) {
  const { paint, format } = usePresentation();
  const steps = Array.from({ length: total }, (_, before) => before + 1);
  return (
    <Figure
      role="progressbar"
      label={format('Step {0} of {1}', [step, total])}
      aria-valuemin={1}
      aria-valuemax={total}
      aria-valuenow={step}
      style={styles.bar}
    >
      {steps.map((each) => (
        <View key={each} style={paint([styles.segment, each <= step && styles.filled])} />
      ))}
    </Figure>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', gap: space[1.5] },
  segment: {
    flex: 1,
    height: space[1.5],
    borderRadius: radius.pill,
    backgroundColor: color.surfaceHomeWash,
  },
  filled: { backgroundColor: color.primary },
});
