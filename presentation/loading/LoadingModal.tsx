import { useEffect } from 'react';
import { Modal, StyleSheet, Text, View } from 'react-native';
import Animated, {
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import { TIMEOUT } from '@/backend/withTimeout';
import { systemClock } from '@/platform/clock';
import { useIsScreenFocused } from '@/platform/screenFocus';
import { Announced } from '../Announced';
import { color } from '../tokens/colours';
import { duration } from '../tokens/motion';
import { radius, shadow, space, zIndex } from '../tokens/sizes';
import { typeface } from '../tokens/type';
import { usePresentation } from '../usePresentation';
import { EllipsisDots } from './EllipsisDots';
import { LoadingDots } from './LoadingDots';

type LoadingModalProps = {
  visible: boolean;
  /** The work under way, in English. */
  label: string;
  timeoutMs?: number;
  /** The work has taken too long. The modal stays until its owner hides it. */
  onTimeout?: () => void;
};

/** Keeps the teacher from going on in a page while a request runs that must be waited for. */
export function LoadingModal({
  visible,
  label,
  timeoutMs = TIMEOUT.sync,
  onTimeout,
}: LoadingModalProps) {
  const { text } = usePresentation();
  const isInFront = useIsScreenFocused();
  useEffect(() => {
    if (visible && onTimeout) return systemClock.after(timeoutMs, onTimeout);
  }, [visible, timeoutMs, onTimeout]);

  if (!visible || !isInFront) return null;
  return (
    <Modal
      transparent
      statusBarTranslucent
      navigationBarTranslucent
      aria-label={text(label)}
      // The back button must not end it.
      onRequestClose={() => {}}
    >
      <LoadingCard label={label} />
    </Modal>
  );
}

const APPEAR = { duration: duration.base, easing: Easing.out(Easing.cubic) };

function LoadingCard({ label }: { label: string }) {
  const { paint, text } = usePresentation();
  const appearance = useSharedValue(0);
  useEffect(() => appearance.set(withTiming(1, APPEAR)), [appearance]);

  const scrim = useAnimatedStyle(() => ({ opacity: appearance.get() }));
  const card = useAnimatedStyle(() => ({
    opacity: appearance.get(),
    transform: [{ translateY: space[3] * (1 - appearance.get()) }],
  }));

  return (
    <View style={styles.window}>
      <Animated.View style={[paint(styles.scrim), scrim]} />
      <Animated.View style={card}>
        <Announced role="alert" style={paint(styles.card)}>
          <LoadingDots label={label} />
          <View style={styles.row}>
            <Text style={paint(styles.label)}>{text(label)}</Text>
            <EllipsisDots />
          </View>
        </Announced>
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  window: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: space[5],
    zIndex: zIndex.modal,
  },
  scrim: { ...StyleSheet.absoluteFill, backgroundColor: color.scrim, pointerEvents: 'none' },
  card: {
    alignItems: 'center',
    gap: space[4],
    minWidth: space[32],
    maxWidth: 2 * space[32] + space[16],
    paddingHorizontal: space[5],
    paddingVertical: space[6],
    borderRadius: radius.xl,
    boxShadow: shadow.overlay,
    backgroundColor: color.surfaceCard,
  },
  row: { flexDirection: 'row', alignItems: 'flex-end', justifyContent: 'center', maxWidth: '100%' },
  label: {
    ...typeface('sansRegular', 'base', 'snug'),
    flexShrink: 1,
    color: color.textPrimary,
    textAlign: 'center',
  },
});
