import { StyleSheet } from 'react-native';
import Animated, {
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import { useReduceMotion } from '@/platform/reduceMotion';
import { Icon } from '@/presentation/Icon';
import { PressSurface } from '@/presentation/PressSurface';
import { color } from '@/presentation/tokens/colours';
import { duration } from '@/presentation/tokens/motion';
import { layout, radius } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';

const PRESS = { duration: duration.fast, easing: Easing.bezier(0.23, 1, 0.32, 1) };

type ToastDismissButtonProps = { disabled: boolean; onPress: () => void };

export function ToastDismissButton({ disabled, onPress }: ToastDismissButtonProps) {
  const { text } = usePresentation();
  const reduceMotion = useReduceMotion();
  const press = useSharedValue(0);
  const glyph = useAnimatedStyle(() => ({
    opacity: disabled ? 0.5 : 1 - 0.35 * press.get(),
    transform: [{ scale: reduceMotion || disabled ? 1 : 1 - 0.12 * press.get() }],
  }));

  return (
    <PressSurface
      role="button"
      aria-label={text('Dismiss notification')}
      disabled={disabled}
      feedback={false}
      radius={radius.pill}
      onPress={onPress}
      onPressIn={() => press.set(withTiming(1, PRESS))}
      onPressOut={() => press.set(withTiming(0, PRESS))}
      faceStyle={styles.target}
    >
      <Animated.View style={glyph}>
        <Icon name="close" size="sm" color={color.textSecondary} />
      </Animated.View>
    </PressSurface>
  );
}

const styles = StyleSheet.create({
  target: {
    alignItems: 'center',
    justifyContent: 'center',
    width: layout.touchTarget,
    height: layout.touchTarget,
  },
});
