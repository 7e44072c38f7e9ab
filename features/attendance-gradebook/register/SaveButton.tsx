import { useEffect } from 'react';
import Animated, {
  Easing,
  ReduceMotion,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import { InertView } from '@/platform/views/inertView';
import { duration } from '@/presentation/tokens/motion';
import { space } from '@/presentation/tokens/sizes';
import { SavingButton } from '../SavingButton';

type SaveButtonProps = {
  isShown: boolean;
  isOffline: boolean;
  registerKey: string;
  onPress: () => void;
};

/** Rises into its room once there are marks to save. */
export function SaveButton({ isShown, isOffline, registerKey, onPress }: SaveButtonProps) {
  const entrance = useSharedValue(0);
  useEffect(() => entrance.set(isShown ? withTiming(1, ENTRANCE) : 0), [isShown, entrance]);
  const motion = useAnimatedStyle(() => ({
    opacity: entrance.get(),
    transform: [{ translateY: (1 - entrance.get()) * space[2] }],
  }));
  return (
    <InertView inert={!isShown}>
      <Animated.View style={motion}>
        <SavingButton
          draftKey={registerKey}
          label="Save Attendance"
          isOffline={isOffline}
          onPress={onPress}
        />
      </Animated.View>
    </InertView>
  );
}

const ENTRANCE = {
  duration: duration.base,
  easing: Easing.bezier(0.23, 1, 0.32, 1),
  reduceMotion: ReduceMotion.System,
};
