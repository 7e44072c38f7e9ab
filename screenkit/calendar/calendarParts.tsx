/*
 * Draws what stays in place while the pages of a calendar are swiped: the arrows, the doors
 * beneath them, the weekday names and the legend. None of these parts keeps state; heights, labels
 * and handlers come from the calendar that places them. Doors and names lie over the pages and
 * take no touches, so a swipe that begins on them still reaches the pages. The doors must be drawn
 * after the pages and before the arrows, or they would hide the wrong one.
 */
import { StyleSheet, Text, View } from 'react-native';
import { LinearGradient } from '@/platform/views/linearGradient';
import { useAppAppearance } from '@/presentation/appearance';
import { withAlpha } from '@/presentation/colourText';
import { Icon } from '@/presentation/Icon';
import { PressSurface } from '@/presentation/PressSurface';
import { color } from '@/presentation/tokens/colours';
import { borderWidth, layout, radius, space } from '@/presentation/tokens/sizes';
import { typeface } from '@/presentation/tokens/type';
import { usePresentation } from '@/presentation/usePresentation';
import { useRestrainedType } from '@/presentation/useRestrainedType';
import { CLASS_DAY } from './calendarLayout';
import { weekdayNames } from './calendarTexts';

type RoundArrowProps = {
  icon: 'previous' | 'forward';
  /** An English text, translated when it is drawn. */
  label: string;
  /**
   * The calendar sets this on the first page for one arrow and on the last page for the other.
   */
  disabled: boolean;
  onPress: () => void;
};

/**
 * The pill radius is given both to the surface and to its face; the two must agree for the pressed
 * shape to match the drawn one.
 */
export function RoundArrow({ icon, label, disabled, onPress }: RoundArrowProps) {
  const { text } = usePresentation();
  return (
    <PressSurface
      role="button"
      aria-label={text(label)}
      disabled={disabled}
      onPress={onPress}
      radius={radius.pill}
      faceStyle={styles.arrow}
    >
      <Icon name={icon} color={disabled ? color.textDisabled : color.textPrimary} />
    </PressSurface>
  );
}

/** Hides the titles that slide under the arrows. */
export function CalendarDoors({ height }: { height: number }) {
  const { tint } = usePresentation();
  // Resolved as a background so that the doors have the colour of the card they lie on.
  const card = tint(color.surfaceCard, 'background');
  // The card's own colour at zero opacity, so that the fade changes only in opacity. Fading to
  // plain `transparent`, which is a black, could darken the middle.
  const clear = withAlpha(card, 0);
  // Both sides mirror each other: solid at the edge, then fading inwards. The gap between them
  // takes the remaining width and leaves the title in sight.
  return (
    <View aria-hidden style={[styles.doors, { height }]}>
      <View style={[styles.door, { backgroundColor: card }]} />
      <LinearGradient colors={[card, clear]} start={LEFT} end={RIGHT} style={styles.doorFade} />
      <View style={styles.gap} />
      <LinearGradient colors={[clear, card]} start={LEFT} end={RIGHT} style={styles.doorFade} />
      <View style={[styles.door, { backgroundColor: card }]} />
    </View>
  );
}

/**
 * Points as fractions of the gradient's box. Both have the same `y`, so the colours run straight
 * across.
 */
const LEFT = { x: 0, y: 0 };
const RIGHT = { x: 1, y: 0 };

/** Grown any further, a name is wider than its column. */
const NAME_GROWTH = 1.5;

/** The names over the columns of days. Each day says its own to the screen reader. */
export function WeekdayNames({ top, height }: { top: number; height: number }) {
  const { paint } = usePresentation();
  const { language } = useAppAppearance();
  // Stands after the painted style in the list, so it overrides the type size there.
  const size = useRestrainedType(WEEKDAY, NAME_GROWTH);
  // Each name has `flex: 1`, which gives seven equal columns. The name is also the key, so the
  // seven must differ within a language.
  return (
    <View aria-hidden style={[styles.weekdays, { top, height }]}>
      {weekdayNames(language).map((name) => (
        <Text key={name} numberOfLines={1} style={[paint(styles.weekday), size]}>
          {name}
        </Text>
      ))}
    </View>
  );
}

/** What the marks mean. */
export function CalendarLegend({ hasClasses }: { hasClasses: boolean }) {
  const { paint, tint } = usePresentation();
  // The same colour as the dots of a day that isn't chosen, so the legend matches the page.
  const dot = <View style={[styles.dot, { backgroundColor: tint(color.textBrand) }]} />;
  // Without classes only the mark for today is explained.
  return (
    <View aria-hidden style={styles.legend}>
      {hasClasses && (
        <>
          <LegendItem
            label="Class days"
            mark={<View style={paint([styles.square, styles.band])} />}
          />
          <LegendItem label="One dot per class" mark={dot} />
        </>
      )}
      <LegendItem label="Today" mark={<View style={[styles.square, styles.today]} />} />
    </View>
  );
}

/**
 * Translates the label itself, so callers pass the English text.
 */
function LegendItem({ label, mark }: { label: string; mark: React.ReactNode }) {
  const { paint, text } = usePresentation();
  return (
    <View style={styles.legendItem}>
      {mark}
      <Text style={paint(styles.legendText)}>{text(label)}</Text>
    </View>
  );
}

/**
 * As wide as an arrow with its margin: 4 + 44 = 48. A narrower door would let the title show
 * beside the arrow.
 */
const DOOR = space[12];
/**
 * Read while the styles below are created, so it must stand before them. The restrained size
 * starts from it too.
 */
const WEEKDAY = typeface('sansSemibold', 'xs', 'normal');

const styles = StyleSheet.create({
  arrow: {
    alignItems: 'center',
    justifyContent: 'center',
    width: layout.touchTarget,
    height: layout.touchTarget,
    borderWidth: borderWidth.default,
    borderRadius: radius.pill,
    borderColor: color.borderSubtle,
    backgroundColor: color.surfaceCard,
  },
  doors: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    flexDirection: 'row',
    pointerEvents: 'none',
  },
  door: { width: DOOR },
  doorFade: { width: space[4] },
  gap: { flex: 1 },
  weekdays: {
    position: 'absolute',
    left: 0,
    right: 0,
    flexDirection: 'row',
    alignItems: 'center',
    pointerEvents: 'none',
  },
  weekday: {
    ...WEEKDAY,
    flex: 1,
    textAlign: 'center',
    color: color.textSecondary,
  },
  legend: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'center',
    columnGap: space[4],
    rowGap: space[2],
    marginTop: space[3],
  },
  legendItem: { flexDirection: 'row', alignItems: 'center', gap: space[1.5] },
  legendText: { ...typeface('sansRegular', 'xs', 'normal'), color: color.textSecondary },
  square: { width: space[3], height: space[3], borderRadius: radius.xs },
  band: { backgroundColor: CLASS_DAY },
  today: { borderWidth: borderWidth.strong, borderColor: color.primary },
  dot: { width: space[1], height: space[1], borderRadius: radius.pill },
});
