/*
 * Draws one day of a calendar page as a press target: a chip behind, the number on it and a row of
 * dots below. The states arrive already worked out in `day`, so the cell keeps none of its own and
 * only turns them into styles. Chip, ink and dots are chosen separately, and where a day has
 * several states, the order of the tests decides which one shows.
 */
import { StyleSheet, Text, View } from 'react-native';
import { PressTarget } from '@/platform/views/pressTarget';
import { ROW_PRESS_DELAY } from '@/presentation/PressSurface';
import { color } from '@/presentation/tokens/colours';
import { borderWidth, radius, shadow, space } from '@/presentation/tokens/sizes';
import { fontRN, typeface } from '@/presentation/tokens/type';
import { usePresentation } from '@/presentation/usePresentation';
import type { TypeSize } from '@/presentation/useRestrainedType';
import type { ShownDay } from './calendarDays';
import { CHIP_HEIGHT, CLASS_DAY, ROW } from './calendarLayout';

type DayCellProps = {
  day: ShownDay;
  /** What the screen reader says. */
  label: string;
  /**
   * May be less than the chip's fixed height: a page 280 wide gives 36 against a height of 40.
   */
  chipWidth: number;
  numberSize: TypeSize;
  onPressIn: () => void;
  onPressOut: () => void;
  onPress: () => void;
};

/**
 * A day with five classes still gets three dots, as the count is cut with `Math.min(5, 3)`.
 */
const MOST_DOTS = 3;

export function DayCell({ day, label, chipWidth, numberSize, ...press }: DayCellProps) {
  const { paint, tint } = usePresentation();
  const { isSelected, isToday, disabled, reason, inPeriod } = day;
  // A disabled today loses its chip and rings, but its number stays bold because that test reads
  // `isToday` itself.
  const marksToday = isToday && !disabled;
  // The dots of the chosen day lie on the inverse chip and need the inverse colour to be seen.
  // Their style doesn't pass through `paint`, so the colour is resolved here.
  const dotColour = tint(isSelected ? color.textInverse : color.textBrand);
  const chip = isSelected
    ? styles.selected
    : marksToday
      ? styles.today
      : day.banded && styles.classDay;

  // The chip is the first child, so the number and the dots are drawn over it.
  return (
    <PressTarget
      {...press}
      role="button"
      aria-label={label}
      aria-selected={isSelected}
      aria-disabled={disabled}
      disabled={disabled}
      pressDelayMs={ROW_PRESS_DELAY}
      style={styles.cell}
    >
      {chip && <View style={[paint([styles.chip, chip]), { width: chipWidth }]} />}
      {marksToday && (
        <View style={styles.rings}>
          <View style={styles.ring} />
          <View style={styles.ring} />
        </View>
      )}
      <Text
        style={paint([
          styles.number,
          { color: inkOf(day) },
          (isSelected || isToday) && styles.bold,
          reason !== null && inPeriod && styles.struck,
          numberSize,
        ])}
      >
        {day.date.getDate()}
      </Text>
      {!disabled && day.count > 0 && (
        <View style={styles.dots}>
          {Array.from({ length: Math.min(day.count, MOST_DOTS) }, (_, index) => (
            <View
              // biome-ignore lint/suspicious/noArrayIndexKey: the dots are alike.
              key={index}
              style={[styles.dot, { backgroundColor: dotColour }]}
            />
          ))}
        </View>
      )}
    </PressTarget>
  );
}

/**
 * The first match wins: a disabled day keeps the disabled ink even when it is also today or the
 * chosen day. Days outside the period and days with a reason share the secondary ink.
 */
function inkOf({ disabled, isSelected, isToday, inPeriod, reason }: ShownDay): string {
  if (disabled) return color.textDisabled;
  if (isSelected) return color.textInverse;
  if (isToday) return color.textBrand;
  return inPeriod && reason === null ? color.textPrimary : color.textSecondary;
}

const DOT = space[1];
/**
 * The base style of the number. `numberSize` comes last in the cell's style list and overrides the
 * size given here.
 */
export const DAY_NUMBER = typeface('sansSemibold', 'base', 'display');

const styles = StyleSheet.create({
  cell: { flex: 1, height: ROW, alignItems: 'center', justifyContent: 'center' },
  chip: {
    position: 'absolute',
    top: (ROW - CHIP_HEIGHT) / 2,
    height: CHIP_HEIGHT,
    borderRadius: radius.lg,
  },
  classDay: { backgroundColor: CLASS_DAY },
  today: {
    borderWidth: borderWidth.focus,
    borderColor: color.primary,
    backgroundColor: color.surfaceCard,
    boxShadow: shadow.card,
  },
  selected: { backgroundColor: color.surfaceInverse, boxShadow: shadow.card },
  // Like the rings of a tear-off calendar.
  rings: { position: 'absolute', top: 0, flexDirection: 'row', gap: space[3] },
  ring: { width: 2, height: space[2], borderRadius: 1, backgroundColor: color.primary },
  number: {
    ...DAY_NUMBER,
    fontVariant: ['tabular-nums'],
  },
  bold: { fontFamily: fontRN.sansBold },
  struck: { textDecorationLine: 'line-through' },
  dots: {
    position: 'absolute',
    bottom: space[2],
    flexDirection: 'row',
    gap: space[0.5],
    pointerEvents: 'none',
  },
  dot: { width: DOT, height: DOT, borderRadius: DOT / 2 },
});
