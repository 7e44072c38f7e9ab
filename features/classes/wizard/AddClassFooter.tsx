import { StyleSheet, View } from 'react-native';
import Animated, { Easing, FadeIn, LinearTransition } from 'react-native-reanimated';
import { Button } from '@/presentation/Button';
import { duration } from '@/presentation/tokens/motion';
import { space } from '@/presentation/tokens/sizes';
import { LAST_STEP } from './addClassSteps';

type AddClassFooterProps = {
  step: number;
  busy: boolean;
  onBack: () => void;
  onContinue: () => void;
};

// Browsers know Bézier curves alone.
const MAKE_ROOM = LinearTransition.duration(duration.base).easing(Easing.bezier(0.33, 1, 0.68, 1));
const APPEAR = FadeIn.duration(duration.base);

/** The buttons that lead through the wizard. The first step has nothing to go back to. */
export function AddClassFooter({ step, busy, onBack, onContinue }: AddClassFooterProps) {
  return (
    <View style={styles.row}>
      {step > 0 && (
        <Animated.View entering={APPEAR} layout={MAKE_ROOM} style={styles.back}>
          <Button
            label="Back"
            variant="neutral"
            weight="semibold"
            disabled={busy}
            onPress={onBack}
          />
        </Animated.View>
      )}
      <Animated.View layout={MAKE_ROOM} style={styles.main}>
        <Button
          label={step === LAST_STEP ? 'Create Class' : 'Continue'}
          variant="ink"
          loading={busy}
          onPress={onContinue}
        />
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: space[3] },
  // Both begin at the width of their label, which large type would else break within a word.
  back: { flexGrow: 1, flexShrink: 1 },
  main: { flexGrow: 1.6, flexShrink: 1 },
});
