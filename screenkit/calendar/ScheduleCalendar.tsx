import { useLayoutEffect, useReducer, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { type CalendarView, calendarDates, calendarPages } from '@/domain/schedule/calendarPages';
import { dateKey } from '@/domain/schedule/dateKeys';
import type { SchoolCalendar } from '@/domain/schedule/schoolCalendar';
import { useFontScale } from '@/platform/fontScale';
import { useReduceMotion } from '@/platform/reduceMotion';
import { cardShadow } from '@/presentation/cardParts';
import { color } from '@/presentation/tokens/colours';
import { radius, space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { countByWeekday, type MeetingDays } from './calendarDays';
import { calendarHeights, WEEKDAY_INSET } from './calendarLayout';
import { CalendarDoors, CalendarLegend, RoundArrow, WeekdayNames } from './calendarParts';
import { DatePage } from './DatePage';
import { Pager, type PagerHandle } from './Pager';

export type ScheduleCalendarProps = {
  selected: Date;
  now: Date;
  view: CalendarView;
  /** The classes, each of which is a dot on its weekdays. */
  classes?: readonly MeetingDays[];
  calendar?: SchoolCalendar;
  /** False while the school calendar is loading or can't be read. */
  ready?: boolean;
  /** The keys of the first and the last day to choose. */
  minDate?: string | null;
  maxDate?: string | null;
  onSelect: (date: Date) => void;
  /** Runs when the title is pressed. Without it the title is no button. */
  onJump?: () => void;
  /** Whether it is a card of its own or stands in a sheet. */
  presentation?: 'card' | 'sheet';
};

const NO_CLASSES: readonly MeetingDays[] = [];
const ALWAYS_OPEN: SchoolCalendar = { closed: {}, start: null, end: null };

/** Months or weeks to swipe through, with the days on which classes meet. */
export function ScheduleCalendar({
  selected,
  now,
  view,
  classes = NO_CLASSES,
  calendar = ALWAYS_OPEN,
  ready = true,
  minDate,
  maxDate,
  onSelect,
  onJump,
  presentation = 'card',
}: ScheduleCalendarProps) {
  const { paint } = usePresentation();
  const heights = calendarHeights(view, useFontScale());
  const { viewport, width, onLayout } = useWidth();
  const pages = calendarPages(view, minDate, maxDate);
  const selectedKey = dateKey(selected);
  const todayKey = dateKey(now);
  const turning = usePageTurning(
    `${pages.key} ${selectedKey}`,
    pages.pageOf(selected),
    pages.count,
  );
  const classCounts = countByWeekday(classes);
  const period = view === 'month' ? 'Month' : 'Week';

  function drawPage(page: number) {
    const firstDay = pages.firstDay(page);
    const shown = calendarDates(firstDay, view);
    const [from, to] = [dateKey(shown[0]), dateKey(shown.at(-1))];
    const ifShown = (key: string) => (from <= key && key <= to ? key : '');
    return (
      <DatePage
        view={view}
        firstKey={dateKey(firstDay)}
        width={width}
        selectedKey={ifShown(selectedKey)}
        todayKey={ifShown(todayKey)}
        classCounts={classCounts}
        calendar={calendar}
        ready={ready}
        minDate={minDate}
        maxDate={maxDate}
        onSelect={onSelect}
        onJump={onJump}
      />
    );
  }

  return (
    <View
      style={paint(
        presentation === 'card' ? [styles.surface, styles.card, cardShadow] : styles.surface,
      )}
    >
      <View
        ref={viewport}
        onLayout={onLayout}
        style={[styles.viewport, { height: heights.calendar }]}
      >
        {width > 0 && (
          <Pager
            key={`${pages.key} ${width}`}
            ref={turning.pager}
            width={width}
            height={heights.calendar}
            count={pages.count}
            page={turning.page}
            renderPage={drawPage}
            onPage={turning.onPage}
          />
        )}
        <CalendarDoors height={heights.heading} />
        <View style={[styles.arrow, styles.previous, { height: heights.heading }]}>
          <RoundArrow
            icon="previous"
            label={`Previous ${period}`}
            disabled={turning.page === 0}
            onPress={() => turning.turn(-1)}
          />
        </View>
        <View style={[styles.arrow, styles.next, { height: heights.heading }]}>
          <RoundArrow
            icon="forward"
            label={`Next ${period}`}
            disabled={turning.page === pages.count - 1}
            onPress={() => turning.turn(1)}
          />
        </View>
        <WeekdayNames top={heights.heading + WEEKDAY_INSET} height={heights.weekdays} />
      </View>
      <CalendarLegend hasClasses={classes.length > 0} />
    </View>
  );
}

/** The page in sight. It returns to the chosen day whenever that or the set of pages changes. */
function usePageTurning(followed: string, home: number, count: number) {
  const pager = useRef<PagerHandle>(null);
  const prefersStill = useReduceMotion();
  const [sight, setSight] = useState({ page: home, followed });
  if (sight.followed !== followed) setSight({ page: home, followed });

  // biome-ignore lint/correctness/useExhaustiveDependencies: home changes with what is followed.
  useLayoutEffect(() => pager.current?.goTo(home, false), [followed]);

  return {
    pager,
    page: sight.page,
    onPage: (page: number) => setSight({ page, followed }),
    turn(by: 1 | -1) {
      const page = Math.min(Math.max(sight.page + by, 0), count - 1);
      if (page === sight.page) return;
      setSight({ page, followed });
      pager.current?.goTo(page, !prefersStill);
    },
  };
}

function useWidth() {
  const viewport = useRef<View>(null);
  const [width, adopt] = useReducer(
    (last: number, next: number) => (Math.abs(next - last) >= 0.5 ? next : last),
    0,
  );

  // The phone measures at once, so that the days are there from the first drawing on.
  useLayoutEffect(() => viewport.current?.measure((_x, _y, measured) => adopt(measured)), []);

  return {
    viewport,
    width,
    onLayout: (event: { nativeEvent: { layout: { width: number } } }) =>
      adopt(event.nativeEvent.layout.width),
  };
}

const styles = StyleSheet.create({
  surface: { paddingTop: space[2], paddingHorizontal: space[2], paddingBottom: space[4] },
  card: {
    paddingTop: space[3],
    borderRadius: radius['2xl'],
    backgroundColor: color.surfaceCard,
  },
  viewport: { overflow: 'hidden' },
  // One view over both would let touches through to the title with "box-none", and in a browser the
  // arrows would then take taps while the sheet around them takes none.
  arrow: { position: 'absolute', top: 0, justifyContent: 'center' },
  previous: { left: space[1] },
  next: { right: space[1] },
});
