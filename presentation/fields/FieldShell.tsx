import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import Animated, {
  Easing,
  interpolateColor,
  useAnimatedStyle,
  useDerivedValue,
  withTiming,
} from 'react-native-reanimated';
import { useReduceMotion } from '@/platform/reduceMotion';
import { color } from '../tokens/colours';
import { field } from '../tokens/field';
import { duration } from '../tokens/motion';
import { borderWidth, layout, shadow } from '../tokens/sizes';
import { usePresentation } from '../usePresentation';
import { useFieldAppearance } from './fieldAppearance';

type FieldShellProps = {
  /** The control inside has the focus, or its picker is open. */
  focused: boolean;
  error?: boolean;
  disabled?: boolean;
  readOnly?: boolean;
  /** Lays the content out from the top. */
  multiline?: boolean;
  pill?: boolean;
  /** A light colour, for a field at rest. */
  restingBorderColor?: string;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
};

/** The frame of a field. On focus its border takes colour and a ring fades in around it. */
export function FieldShell({
  focused,
  error = false,
  disabled = false,
  readOnly = false,
  multiline = false,
  pill = false,
  restingBorderColor,
  style,
  children,
}: FieldShellProps) {
  const { paint, tint } = usePresentation();
  const raised = useFieldAppearance() === 'raised';
  const locked = disabled || readOnly;
  const active = focused && !locked;

  const shape: ViewStyle = StyleSheet.flatten([styles.shell, pill && styles.pill, style]);
  const width = Number(shape.borderWidth);
  const radius = Number(shape.borderRadius);

  function restingBorder() {
    if (disabled) return tint(field.color.borderDisabled, 'border');
    if (readOnly) return tint(field.color.borderReadOnly, 'border');
    if (error) return tint(field.color.borderError, 'border');
    if (restingBorderColor) return tint(restingBorderColor, 'border');
    // The border of a raised field does not show: it has the colour of the fill, in the dark too.
    if (raised) return tint(field.color.fill, 'background');
    return tint(pill ? color.borderDefault : field.color.border, 'border');
  }

  const fixedBorder =
    typeof shape.borderColor === 'string' ? tint(shape.borderColor, 'border') : null;
  const resting = fixedBorder ?? restingBorder();
  const lit =
    fixedBorder ?? tint(error ? field.color.borderError : field.color.borderFocus, 'border');

  const blendMs = useReduceMotion() ? 0 : duration.base;
  const focus = useDerivedValue(() =>
    withTiming(active ? 1 : 0, { duration: blendMs, easing: Easing.out(Easing.cubic) }),
  );
  const borderColour = useAnimatedStyle(() => ({
    borderColor: interpolateColor(focus.get(), [0, 1], [resting, lit]),
  }));
  const ringOpacity = useAnimatedStyle(() => ({ opacity: focus.get() }));

  return (
    <View
      style={[
        paint(styles.shell),
        pill && styles.pill,
        multiline && styles.multiline,
        raised && !locked && styles.raised,
        paint(readOnly && styles.readOnly),
        paint(disabled && styles.disabled),
        paint(style),
        // Only keeps the place of the border that is drawn over it.
        styles.reserve,
      ]}
    >
      <Animated.View
        style={[
          styles.overlay,
          outline(width + field.ringWidth, field.ringWidth, radius + field.ringWidth),
          error ? styles.ringError : styles.ring,
          ringOpacity,
        ]}
      />
      <Animated.View style={[styles.overlay, outline(width, width, radius), borderColour]} />
      {children}
    </View>
  );
}

/** A frame around the shell's inside, pushed outward. */
const outline = (outward: number, width: number, borderRadius: number) => ({
  inset: -outward,
  borderWidth: width,
  borderRadius,
});

const styles = StyleSheet.create({
  shell: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: field.labelGap,
    minHeight: field.height,
    paddingHorizontal: field.paddingX,
    borderRadius: field.radius,
    borderWidth: field.borderWidth,
    backgroundColor: field.color.fill,
  },
  pill: {
    minHeight: layout.touchTarget,
    borderRadius: layout.touchTarget / 2,
    borderWidth: borderWidth.default,
  },
  multiline: { alignItems: 'flex-start' },
  raised: { boxShadow: shadow.card },
  readOnly: { backgroundColor: field.color.fillReadOnly },
  disabled: { backgroundColor: field.color.fillDisabled },
  reserve: { borderColor: 'transparent' },
  overlay: { position: 'absolute', pointerEvents: 'none' },
  ring: { borderColor: field.color.ring },
  ringError: { borderColor: field.color.ringError },
});
