import { StyleSheet } from 'react-native';
import Animated, {
  Easing,
  useAnimatedStyle,
  useDerivedValue,
  withTiming,
} from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useReduceMotion } from '@/platform/reduceMotion';
import { InertView } from '@/platform/views/inertView';
import { Icon } from '@/presentation/Icon';
import { PressSurface } from '@/presentation/PressSurface';
import { color } from '@/presentation/tokens/colours';
import { duration } from '@/presentation/tokens/motion';
import { layout, radius, shadow, space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { SettledView } from '@/screenkit/page/SettledPage';

/** How far it stands above the phone's own bar: the dock's margin, the dock, and a gap. */
const ABOVE_DOCK = space[4] + layout.tabbarHeight + space[3];

type ScrollTopButtonProps = { visible: boolean; onPress: () => void };

/** Floats above the dock once a long list has been scrolled, and leads back to its start. */
export function ScrollTopButton({ visible, onPress }: ScrollTopButtonProps) {
  const { text } = usePresentation();
  const { bottom } = useSafeAreaInsets();
  const riseMs = useReduceMotion() ? 0 : duration.base;
  const shown = useDerivedValue(() =>
    withTiming(visible ? 1 : 0, { duration: riseMs, easing: Easing.out(Easing.cubic) }),
  );
  const rising = useAnimatedStyle(() => ({
    opacity: shown.get(),
    transform: [{ translateY: (1 - shown.get()) * space[3] }],
  }));
  return (
    <SettledView
      aria-hidden={!visible}
      style={[styles.place, { bottom: bottom + ABOVE_DOCK }, !visible && styles.untouchable]}
    >
      <InertView inert={!visible}>
        <Animated.View style={rising}>
          <PressSurface
            role="button"
            aria-label={text('Back to Top')}
            radius={radius.pill}
            onPress={onPress}
            containerStyle={styles.raised}
            faceStyle={styles.disc}
          >
            <Icon name="scroll-top" color={color.textPrimary} />
          </PressSurface>
        </Animated.View>
      </InertView>
    </SettledView>
  );
}

const styles = StyleSheet.create({
  place: { position: 'absolute', alignSelf: 'center' },
  untouchable: { pointerEvents: 'none' },
  raised: { boxShadow: shadow.raised },
  disc: {
    width: layout.touchTarget,
    height: layout.touchTarget,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: color.surfaceCard,
  },
});
