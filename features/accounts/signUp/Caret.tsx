import { StyleSheet } from 'react-native';
import Animated, { Easing, useAnimatedStyle } from 'react-native-reanimated';
import { useLoop } from '@/presentation/loading/useLoop';
import { color } from '@/presentation/tokens/colours';
import { usePresentation } from '@/presentation/usePresentation';

/** Blinks where the next digit goes. */
export function Caret() {
  const { tint } = usePresentation();
  const blink = useLoop({ duration: 500, easing: Easing.linear, reverse: true });
  const opacity = useAnimatedStyle(() => ({ opacity: 1 - blink.get() }));
  return (
    <Animated.View style={[styles.caret, { backgroundColor: tint(color.textPrimary) }, opacity]} />
  );
}

const styles = StyleSheet.create({
  caret: { width: 1, height: 20 },
});
