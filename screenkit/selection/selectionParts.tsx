/*
 * The parts of an option that change colour as the pill passes: label, icon and badge. Each turns
 * the pill's current place and the option's box into a share from 0 to 1, and an animated style
 * maps that share to colour or opacity. Because they read the same shared values as the pill, they
 * stay in step with it during a slide and need no render of their own.
 */
import { StyleSheet, type TextProps, View, type ViewProps } from 'react-native';
import Animated, {
  type DerivedValue,
  interpolateColor,
  useAnimatedStyle,
  useDerivedValue,
} from 'react-native-reanimated';
import { useAppAppearance, useThemeColors } from '@/presentation/appearance';
import { themeColor } from '@/presentation/colourSchemes';
import { Icon, type IconName } from '@/presentation/Icon';
import { color } from '@/presentation/tokens/colours';
import { ICON_SIZE } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { coverage } from './coverage';
import type { SelectionBox, SelectionMotion } from './selectionMotion';

type OptionProps = {
  motion: SelectionMotion;
  /** Where the option stands that the part belongs to. */
  box: SelectionBox | undefined;
  selected: boolean;
};

/**
 * Every shared value is read inside the derived value, so a change in any of them works out the
 * share again. A pill at x 120 over an option at 100, both 80 wide, overlaps by 60: a share of
 * 0.75, eased to about 0.84.
 */
function useCoverage({ motion, box, selected }: OptionProps): DerivedValue<number> {
  const { x, y, width, height, visible } = motion;
  return useDerivedValue(() =>
    coverage(box, selected, x.get(), y.get(), width.get(), height.get(), visible.get()),
  );
}

type SelectionTextProps = OptionProps & TextProps & { inactiveColor?: string };

/** An option's label, which turns bright under the pill. */
export function SelectionText({
  motion,
  box,
  selected,
  inactiveColor = color.textPrimary,
  style,
  children,
  ...props
}: SelectionTextProps) {
  const { text } = usePresentation();
  const { scheme } = useAppAppearance();
  const { textInverse } = useThemeColors();
  const inactive = themeColor(inactiveColor, scheme);
  const covered = useCoverage({ motion, box, selected });
  const ink = useAnimatedStyle(() => ({
    color: interpolateColor(covered.get(), [0, 1], [inactive, textInverse]),
  }));
  return (
    <Animated.Text {...props} style={[style, ink]}>
      {text(children)}
    </Animated.Text>
  );
}

type SelectionIconProps = OptionProps & { name: IconName; size?: keyof typeof ICON_SIZE };

/**
 * Two copies of the icon lie on each other and cross-fade, since the colour is a plain prop that
 * the animated style doesn't touch. At a share of 0.25 the quiet copy has opacity 0.75 and the
 * bright one 0.25. The fixed square gives both copies their bounds, as absolutely filled children
 * add no size.
 */
export function SelectionIcon({ name, size = 'sm', ...option }: SelectionIconProps) {
  const covered = useCoverage(option);
  const quiet = useAnimatedStyle(() => ({ opacity: 1 - covered.get() }));
  const bright = useAnimatedStyle(() => ({ opacity: covered.get() }));
  const side = ICON_SIZE[size];
  return (
    <View aria-hidden style={{ width: side, height: side }}>
      <Animated.View style={[StyleSheet.absoluteFill, quiet]}>
        <Icon name={name} size={size} color={color.textSecondary} />
      </Animated.View>
      <Animated.View style={[StyleSheet.absoluteFill, bright]}>
        <Icon name={name} size={size} color={color.textInverse} />
      </Animated.View>
    </View>
  );
}

/** The ground of a figure that belongs to an option. */
export function SelectionBadge({
  motion,
  box,
  selected,
  style,
  ...props
}: OptionProps & ViewProps) {
  const { surfaceSunken, surfaceCard } = useThemeColors();
  const covered = useCoverage({ motion, box, selected });
  const ground = useAnimatedStyle(() => ({
    backgroundColor: interpolateColor(covered.get(), [0, 1], [surfaceSunken, surfaceCard]),
  }));
  return <Animated.View {...props} style={[style, ground]} />;
}
