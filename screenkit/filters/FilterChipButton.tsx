/*
 * Draws a filter chip whose colours, icon and count move with two animated numbers. `chosen` runs
 * from 0 to 1 as the chip is picked and drives the ground, the label and the icon; `presence` does
 * the same for the count and the space after it. The ground blends gradually, while label and icon
 * switch colour at one threshold worked out from the theme's colours.
 */
import { type GestureResponderEvent, StyleSheet, View } from 'react-native';
import Animated, {
  type DerivedValue,
  interpolateColor,
  type SharedValue,
  useAnimatedStyle,
  useDerivedValue,
  withTiming,
} from 'react-native-reanimated';
import { useReduceMotion } from '@/platform/reduceMotion';
import { useThemeColors } from '@/presentation/appearance';
import { Icon, type IconName } from '@/presentation/Icon';
import { PressSurface } from '@/presentation/PressSurface';
import { color } from '@/presentation/tokens/colours';
import { ICON_SIZE, layout, radius, shadow, space } from '@/presentation/tokens/sizes';
import { typeface } from '@/presentation/tokens/type';
import { usePresentation } from '@/presentation/usePresentation';
import { BADGE, FilterCount } from './FilterCount';
import { labelThreshold } from './filterGeometry';
import { AT_ONCE, COUNT_PRESENCE, FILTER_FADE } from './filterMotion';

export type FilterChipButtonProps = {
  /** An English text, translated when it is drawn. */
  label: string;
  /**
   * Undefined means no count; 0 is a count and is read out as one.
   */
  count?: number;
  icon?: IconName;
  selected: boolean;
  onPress: (event: GestureResponderEvent) => void;
  role?: 'radio' | 'tab';
  /** The key chosen in the chip's group, which tells of a press before the owner does. */
  selection?: SharedValue<string | null>;
  /** The chip's own key in its group. */
  selectionKey?: string;
};

/** One chip of a filter: it turns dark when it is chosen. */
export function FilterChipButton({
  label,
  count,
  icon,
  selected,
  onPress,
  role = 'radio',
  selection,
  selectionKey,
}: FilterChipButtonProps) {
  const { text } = usePresentation();
  const colours = useThemeColors();
  const { surfaceCard, surfaceInverse, borderDefault, textPrimary, textInverse } = colours;
  const threshold = thresholdOf(colours);
  const prefersStill = useReduceMotion();
  const fade = prefersStill ? AT_ONCE : FILTER_FADE;

  // With a shared `selection` the chip compares keys and ignores `selected` here, so it starts to
  // turn as soon as that value changes, before a new render. Without one it follows the prop.
  const chosen = useDerivedValue<number>(() => {
    const isChosen = selection ? selection.get() === selectionKey : selected;
    return withTiming(isChosen ? 1 : 0, fade);
  });
  const presence = useDerivedValue<number>(() =>
    withTiming(count === undefined ? 0 : 1, prefersStill ? AT_ONCE : COUNT_PRESENCE),
  );
  const ground = useAnimatedStyle(() => ({
    backgroundColor: interpolateColor(chosen.get(), [0, 1], [surfaceCard, surfaceInverse]),
    borderColor: interpolateColor(chosen.get(), [0, 1], [borderDefault, surfaceInverse]),
  }));
  // The right padding shrinks as the count comes in: `space[4]` at presence 0, `space[4] -
  // space[2]` at 1, and halfway between them at 0.5.
  const inset = useAnimatedStyle(() => ({ paddingRight: space[4] - space[2] * presence.get() }));
  // Flips in one step rather than blending. `FilterIcon` compares with the same threshold, so
  // label and icon change together.
  const ink = useAnimatedStyle(() => ({
    color: chosen.get() >= threshold ? textInverse : textPrimary,
  }));

  const name = text(label);
  // The colours may already have turned while `selected` still waits for the owner; what the
  // screen reader hears and the press tone follow `selected`. A chip named Open with a count of 3
  // is read as "Open, 3".
  return (
    <PressSurface
      role={role}
      aria-label={count === undefined ? name : `${name}, ${count}`}
      aria-selected={selected}
      aria-checked={role === 'radio' ? selected : undefined}
      onPress={onPress}
      radius={radius.pill}
      tone={selected ? 'light' : 'ink'}
      containerStyle={styles.chip}
    >
      <Animated.View style={[styles.content, inset]}>
        <Animated.View aria-hidden style={[styles.ground, ground]} />
        {icon && <FilterIcon name={icon} chosen={chosen} threshold={threshold} />}
        <Animated.Text style={[styles.label, ink]}>{name}</Animated.Text>
        <FilterCount count={count} presence={presence} selection={chosen} />
      </Animated.View>
    </PressSurface>
  );
}

type FilterIconProps = { name: IconName; chosen: DerivedValue<number>; threshold: number };

/**
 * Both colours of the icon lie on top of each other and exactly one is opaque, so the change needs
 * only opacity and no new render.
 */
function FilterIcon({ name, chosen, threshold }: FilterIconProps) {
  const dark = useAnimatedStyle(() => ({ opacity: chosen.get() < threshold ? 1 : 0 }));
  const bright = useAnimatedStyle(() => ({ opacity: chosen.get() < threshold ? 0 : 1 }));
  return (
    <View aria-hidden style={styles.icon}>
      <Animated.View style={[StyleSheet.absoluteFill, dark]}>
        <Icon name={name} size="sm" color={color.textPrimary} />
      </Animated.View>
      <Animated.View style={[StyleSheet.absoluteFill, bright]}>
        <Icon name={name} size="sm" color={color.textInverse} />
      </Animated.View>
    </View>
  );
}

type Colours = ReturnType<typeof useThemeColors>;

/** Finding it takes a hundred colour mixes, and there are only two sets of colours. */
const thresholds = new WeakMap<Colours, number>();

/**
 * Keyed by the identity of the colours object: the same object finds its threshold again, an equal
 * copy would work it out anew. `??` lets a stored 0 count as found.
 */
function thresholdOf(colours: Colours): number {
  const threshold = thresholds.get(colours) ?? labelThreshold(colours);
  thresholds.set(colours, threshold);
  return threshold;
}

/**
 * The border belongs to `ground`, which lies behind the content and takes no room in the layout.
 * The vertical padding and a part of height `BADGE` add up to the touch target less two hairlines,
 * so the count doesn't push the chip beyond its `minHeight`.
 */
const styles = StyleSheet.create({
  chip: { flexShrink: 0, boxShadow: shadow.xs },
  content: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: layout.touchTarget,
    paddingLeft: space[4],
    paddingVertical: (layout.touchTarget - BADGE) / 2 - StyleSheet.hairlineWidth,
  },
  ground: {
    ...StyleSheet.absoluteFill,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: radius.pill,
    pointerEvents: 'none',
  },
  icon: { width: ICON_SIZE.sm, height: ICON_SIZE.sm, marginRight: space[2] },
  label: typeface('sansSemibold', 'sm', 'snug'),
});
