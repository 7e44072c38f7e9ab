import { useEffect } from 'react';
import Animated, {
  Easing,
  ReduceMotion,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import { Icon, type IconName } from './Icon';
import { duration } from './tokens/motion';
import type { IconSize } from './tokens/sizes';

type TurningIconProps = { name: IconName; turned: boolean; color: string; size?: IconSize };

const TURN = {
  duration: duration.base,
  easing: Easing.inOut(Easing.cubic),
  reduceMotion: ReduceMotion.Never,
};

/** The arrow of a control that opens something: it turns over while that is open. */
export function TurningIcon({ turned, ...icon }: TurningIconProps) {
  const turn = useSharedValue(turned ? 1 : 0);
  useEffect(() => turn.set(withTiming(turned ? 1 : 0, TURN)), [turned, turn]);
  const rotation = useAnimatedStyle(() => ({ transform: [{ rotate: `${turn.get() * 180}deg` }] }));
  return (
    <Animated.View style={rotation}>
      <Icon {...icon} />
    </Animated.View>
  );
}
