import { StyleSheet } from 'react-native';
import Animated, {
  Easing,
  interpolateColor,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import { PressTarget } from '@/platform/views/pressTarget';
import type { PressTargetProps } from '@/platform/views/pressTarget.types';
import { useAppAppearance } from './appearance';
import { color, palette } from './tokens/colours';
import { duration } from './tokens/motion';
import { layout, space } from './tokens/sizes';
import { fontRN, fontSize } from './tokens/type';
import { usePresentation } from './usePresentation';

type TextLinkProps = Omit<
  PressTargetProps,
  'children' | 'style' | 'role' | 'hitSlop' | 'onPressIn' | 'onPressOut'
> & {
  /** An English text, translated when it is drawn. */
  label: string;
  tone?: 'link' | 'quiet';
};

/** An action within a text, whose colour deepens while it is pressed. */
export function TextLink({ label, tone = 'link', disabled = false, ...target }: TextLinkProps) {
  const { text, tint } = usePresentation();
  const { scheme } = useAppAppearance();
  const isLink = tone === 'link';
  // Ink 800 has no counterpart in the dark; the primary text has.
  const quietPressed = scheme === 'dark' ? color.textPrimary : palette.ink[800];
  const atRest = tint(isLink ? palette.cyan[800] : palette.ink[600]);
  const whilePressed = tint(isLink ? palette.cyan[900] : quietPressed);

  const press = useSharedValue(0);
  const easing = Easing.out(Easing.quad);
  const colour = useAnimatedStyle(() => ({
    color: interpolateColor(press.get(), [0, 1], [atRest, whilePressed]),
  }));

  return (
    <PressTarget
      {...target}
      role="link"
      disabled={disabled}
      hitSlop={10}
      onPressIn={() => press.set(withTiming(1, { duration: duration.fast, easing }))}
      onPressOut={() => press.set(withTiming(0, { duration: duration.base, easing }))}
      style={[styles.target, disabled && styles.disabled]}
    >
      <Animated.Text style={[styles.label, colour]}>{text(label)}</Animated.Text>
    </PressTarget>
  );
}

const styles = StyleSheet.create({
  target: { justifyContent: 'center', minHeight: layout.touchTarget },
  disabled: { opacity: 0.5 },
  label: {
    paddingHorizontal: space[1],
    paddingVertical: space[1.5],
    fontFamily: fontRN.sansSemibold,
    fontSize: fontSize.sm,
  },
});
