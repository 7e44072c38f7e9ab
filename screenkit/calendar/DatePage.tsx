import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { type CalendarView, dateFromKey } from '@/domain/schedule/calendarPages';
import { useFontScale } from '@/platform/fontScale';
import { Heading } from '@/presentation/Heading';
import { PressSurface } from '@/presentation/PressSurface';
import { color } from '@/presentation/tokens/colours';
import { layout, radius, space } from '@/presentation/tokens/sizes';
import { typeface } from '@/presentation/tokens/type';
import { usePresentation } from '@/presentation/usePresentation';
import { useRestrainedType } from '@/presentation/useRestrainedType';
import { type CalendarFacts, calendarDays, type ShownDay } from './calendarDays';
import { CHIP_HEIGHT, calendarHeights, chipWidth, ROW_GAP, WEEKDAY_INSET } from './calendarLayout';
import { dayName, pageTitle } from './calendarTexts';
import { DAY_NUMBER, DayCell } from './DayCell';
import { useHeldDay } from './useHeldDay';

type DatePageProps = CalendarFacts & {
  view: CalendarView;
  /** The key of the month's first day or of the week's Monday. */
  firstKey: string;
  width: number;
  onSelect: (date: Date) => void;
  onJump: (() => void) | undefined;
};

/** Grown any further, a number covers the dots below it. */
const NUMBER_GROWTH = 1.4;

/** A month or a week with its title. It is drawn anew only when something on it changes. */
export const DatePage = memo(function DatePage({
  view,
  firstKey,
  width,
  onSelect,
  onJump,
  ...facts
}: DatePageProps) {
  const { dateText } = usePresentation();
  const { heading, weekdays } = calendarHeights(view, useFontScale());
  const statusOf = useDayStatus(facts);
  const marks = chipWidth(width);
  const numberSize = useRestrainedType(DAY_NUMBER, NUMBER_GROWTH);
  const held = useHeldDay(width, marks);
  const firstDay = dateFromKey(firstKey);
  const days = calendarDays(firstDay, view, facts);
  const weeks = Array.from({ length: days.length / 7 }, (_, week) =>
    days.slice(7 * week, 7 * week + 7),
  );

  return (
    <View>
      <PageTitle title={dateText(pageTitle, firstDay, view)} height={heading} onJump={onJump} />
      <View style={{ height: weekdays + 2 * WEEKDAY_INSET }} />
      <View>
        {weeks.map((week, row) => (
          <View key={week[0]?.key} style={styles.week}>
            {week.map((day, column) => (
              <DayCell
                key={day.key}
                day={day}
                label={statusOf(day)}
                chipWidth={marks}
                numberSize={numberSize}
                onPressIn={() => held.hold(7 * row + column, day.isSelected)}
                onPressOut={held.letGo}
                onPress={() => {
                  held.tap(7 * row + column, day.isSelected);
                  onSelect(day.date);
                }}
              />
            ))}
          </View>
        ))}
        <Animated.View aria-hidden style={[styles.held, { width: marks }, held.style]} />
      </View>
    </View>
  );
});

type PageTitleProps = { title: string; height: number; onJump: (() => void) | undefined };

function PageTitle({ title, height, onJump }: PageTitleProps) {
  const { paint, format } = usePresentation();
  const Title = onJump ? Text : Heading;
  const text = (
    <Title numberOfLines={2} style={paint(styles.title)}>
      {title}
    </Title>
  );
  return (
    <View style={[styles.heading, { height }]}>
      {onJump ? (
        <PressSurface
          role="button"
          aria-label={format('Choose date, {0}', [title])}
          tone="subtle"
          radius={radius.pill}
          faceStyle={styles.jump}
          onPress={onJump}
        >
          {text}
        </PressSurface>
      ) : (
        text
      )}
    </View>
  );
}

/** What the screen reader says of a day. */
function useDayStatus({ ready, calendar }: Pick<CalendarFacts, 'ready' | 'calendar'>) {
  const { text, format, dateText } = usePresentation();

  function status({ key, reason, count }: ShownDay): string {
    if (!ready) return text('School calendar not loaded');
    if (reason !== null) return calendar.closed[key] || text(reason);
    return format(count === 1 ? '{0} class scheduled' : '{0} classes scheduled', [count]);
  }
  return (day: ShownDay) =>
    [day.isToday && text('Today'), dateText(dayName, day.date), status(day)]
      .filter(Boolean)
      .join(', ');
}

/** What the arrows at both sides of the title take. */
const ARROW_ROOM = 52;

const styles = StyleSheet.create({
  heading: { alignItems: 'center', justifyContent: 'center', paddingHorizontal: ARROW_ROOM },
  jump: {
    justifyContent: 'center',
    minHeight: layout.touchTarget,
    paddingHorizontal: space[3],
  },
  title: {
    ...typeface('displayBold', 'base', 'display'),
    textAlign: 'center',
    color: color.textPrimary,
  },
  week: { flexDirection: 'row', marginTop: ROW_GAP },
  held: {
    position: 'absolute',
    height: CHIP_HEIGHT,
    borderRadius: radius.lg,
    pointerEvents: 'none',
  },
});
