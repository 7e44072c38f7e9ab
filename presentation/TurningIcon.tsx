import Animated, {
  Easing,
  ReduceMotion,
  useAnimatedStyle,
  useDerivedValue,
  withTiming,
} from 'react-native-reanimated';
import { Icon, type IconProps } from './Icon';
import { duration } from './tokens/motion';

const TURN = {
  duration: duration.base,
  easing: Easing.inOut(Easing.cubic),
  // The turn tells which way the menu went, so it stays when other motion is reduced.
  reduceMotion: ReduceMotion.Never,
};

type TurningIconProps = Pick<IconProps, 'name' | 'color' | 'size'> & { turned: boolean };

/** An icon that stands on its head while its menu is open. */
export function TurningIcon({ turned, ...icon }: TurningIconProps) {
  const turn = useDerivedValue(() => withTiming(turned ? 1 : 0, TURN));
  const rotation = useAnimatedStyle(() => ({ transform: [{ rotate: `${turn.get() * 180}deg` }] }));
  return (
    <Animated.View style={rotation}>
      <Icon {...icon} />
    </Animated.View>
  );
}
