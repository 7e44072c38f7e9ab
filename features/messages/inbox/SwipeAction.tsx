import type { Ref } from 'react';
import { StyleSheet, type View } from 'react-native';
import Animated, {
  Easing,
  interpolate,
  type SharedValue,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import { useReduceMotion } from '@/platform/reduceMotion';
import { Icon, type IconName } from '@/presentation/Icon';
import { PressSurface } from '@/presentation/PressSurface';
import { color } from '@/presentation/tokens/colours';
import { duration } from '@/presentation/tokens/motion';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { DeleteActionIcon } from './DeleteActionIcon';

const SWIPE_BUTTON = space[12];
export const SWIPE_LANE = SWIPE_BUTTON + space[3];

const FILLS = {
  success: color.successFill,
  warning: color.warningFill,
  danger: color.dangerFill,
};

const LID = { duration: duration.fast, easing: Easing.bezier(0.23, 1, 0.32, 1) };

type SwipeActionProps = {
  /** How far the lane is open, from 0 to 1. */
  progress: SharedValue<number>;
  revealed: boolean;
  icon: IconName;
  tone: keyof typeof FILLS;
  /** Already translated. */
  label: string;
  onPress: () => void;
  targetRef?: Ref<View>;
};

/** A round button beside a card that was swiped aside. */
export function SwipeAction(props: SwipeActionProps) {
  const { progress, revealed, icon, tone, label, onPress, targetRef } = props;
  const { tint } = usePresentation();
  const reduceMotion = useReduceMotion();
  const lid = useSharedValue(0);
  const moveLid = (to: number) => lid.set(withTiming(reduceMotion ? 0 : to, LID));

  const opening = useAnimatedStyle(() => {
    const uncovered = Math.min(Math.max(progress.get(), 0), 1) * SWIPE_LANE;
    return {
      opacity: interpolate(uncovered, [SWIPE_BUTTON, SWIPE_LANE], [0, 1], 'clamp'),
      pointerEvents: uncovered > SWIPE_BUTTON ? 'auto' : 'none',
    };
  });
  return (
    <Animated.View
      aria-hidden={!revealed}
      importantForAccessibility={revealed ? 'auto' : 'no-hide-descendants'}
      style={opening}
    >
      <PressSurface
        role="button"
        aria-label={label}
        disabled={!revealed}
        tone="light"
        radius={SWIPE_BUTTON / 2}
        targetRef={targetRef}
        onPress={onPress}
        onPressIn={() => moveLid(1)}
        onPressOut={() => moveLid(0)}
        faceStyle={[styles.face, { backgroundColor: FILLS[tone] }]}
      >
        {icon === 'delete' ? (
          <DeleteActionIcon progress={lid} color={tint(color.textInverse)} />
        ) : (
          <Icon name={icon} size="lg" color={color.textInverse} />
        )}
      </PressSurface>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  face: {
    alignItems: 'center',
    justifyContent: 'center',
    width: SWIPE_BUTTON,
    height: SWIPE_BUTTON,
  },
});
