import { useRef, useState } from 'react';
import { dateFromKey, initialScheduleDate } from '@/domain/schedule/calendarPages';
import { dateKey } from '@/domain/schedule/dateKeys';
import { dayMeetings, scheduleOverlaps } from '@/domain/schedule/dayMeetings';
import { closedReason } from '@/domain/schedule/schoolCalendar';
import { useNow } from '@/localisation/useNow';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { isYearOfToday, type TeacherClasses } from '@/records/classes/teacherClasses';
import { useSchoolYearCalendar } from '@/records/school/schoolCalendar';
import { CalendarSheet } from '@/screenkit/calendar/CalendarSheet';
import { Callout } from '@/screenkit/notices/Callout';
import { Note } from '@/screenkit/notices/Note';
import { Screen } from '@/screenkit/page/Screen';
import { ScreenList } from '@/screenkit/page/ScreenList';
import { NoMeetings } from './NoMeetings';
import { ScheduleClassCard } from './ScheduleClassCard';
import { ScheduleEnd } from './ScheduleEnd';
import { ScheduleHeader } from './ScheduleHeader';
import { ScheduleTop } from './ScheduleTop';

const YEARS_AHEAD = 10;

type ScheduleViewProps = {
  classes: TeacherClasses;
  yearId: string | null;
  workspaceId: string | null;
  /** What the schedule is of: the workspace and the school year. */
  context: string;
  /** The classes or the workspace are still being read. */
  pending: boolean;
};

/** The timetable of one school year: today, a week to choose from, and the chosen day's classes. */
export function ScheduleView({
  classes,
  yearId,
  workspaceId,
  context,
  pending,
}: ScheduleViewProps) {
  const { text } = usePresentation();
  const now = useNow();
  const { cards, schoolYearStartsOn: start, schoolYearEndsOn: end } = classes;
  // Null is today, whichever day that is by now, or the nearest one of the school year.
  const [chosen, setChosen] = useState<Date | null>(null);
  // A day chosen the evening before goes on to the next one like any today.
  if (chosen && dateKey(chosen) === dateKey(now)) setChosen(null);
  const day = chosen ?? initialScheduleDate(now, start, end);
  const [isJumping, setJumping] = useState(false);
  const [minHeight, setMinHeight] = useState(0);
  const sight = useRef({ offset: 0, height: 0 });

  const query = useSchoolYearCalendar(workspaceId, yearId);
  const hasCalendar = workspaceId !== null && yearId !== null;
  const calendar = query.data;
  const loading = pending || (hasCalendar && query.loading);
  const calendarFailed = hasCalendar && query.error !== null;
  const ready = !loading && !calendarFailed;

  function closureOf(date: Date): string | null {
    const reason = ready ? closedReason(date, calendar) : null;
    return reason && (calendar.closed[dateKey(date)] || text(reason));
  }
  const agenda = ready ? dayMeetings(cards, day, calendar) : [];
  const conflicts = scheduleOverlaps(agenda);

  function choose(date: Date) {
    // What is in sight stays where it is, also when the chosen day has fewer classes.
    setMinHeight(Math.ceil(sight.current.offset + sight.current.height));
    setChosen(date);
  }
  const shared = { selected: day, now, classes: cards, calendar, ready, onSelect: choose };

  return (
    <Screen scroll={false} listLargeTitle header={<ScheduleHeader context={context} />}>
      <ScreenList
        data={agenda}
        keyExtractor={({ id }) => id}
        renderItem={({ item }) => (
          <ScheduleClassCard cls={item} day={day} now={now} hasConflict={conflicts.has(item.id)} />
        )}
        gap={space[3]}
        showsVerticalScrollIndicator={false}
        onScroll={({ nativeEvent }) => {
          sight.current.offset = nativeEvent.contentOffset.y;
        }}
        onLayout={({ nativeEvent }) => {
          sight.current.height = nativeEvent.layout.height;
        }}
        contentContainerStyle={{ minHeight }}
        ListHeaderComponent={
          <ScheduleTop
            {...shared}
            loading={loading}
            isOtherYear={!isYearOfToday(classes, dateKey(now))}
            closure={closureOf(dateFromKey(dateKey(now)))}
            meetingCount={agenda.length}
            minDate={start}
            maxDate={end}
            onJump={() => setJumping(true)}
          >
            {ready && !hasCalendar && cards.length > 0 && (
              <Note>School calendar not set. Showing regular class meetings.</Note>
            )}
            {conflicts.size > 0 && (
              <Callout tone="warning" icon="clock">
                Some class times overlap. Open a class to review its schedule.
              </Callout>
            )}
          </ScheduleTop>
        }
        ListEmptyComponent={
          <NoMeetings
            loading={loading}
            calendarFailed={calendarFailed}
            onRetry={query.retry}
            hasClasses={cards.length > 0}
            closure={closureOf(day)}
          />
        }
        ListFooterComponent={<ScheduleEnd classes={cards} now={now} />}
      />
      <CalendarSheet
        {...shared}
        visible={isJumping}
        title="Schedule Calendar"
        minDate={start ?? '1900-01-01'}
        maxDate={end ?? dateKey(new Date(now.getFullYear() + YEARS_AHEAD, 11, 31))}
        onDismiss={() => setJumping(false)}
      />
    </Screen>
  );
}
