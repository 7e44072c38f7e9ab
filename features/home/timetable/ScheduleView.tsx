import { useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { dateFromKey, initialScheduleDate } from '@/domain/schedule/calendarPages';
import { dateKey } from '@/domain/schedule/dateKeys';
import { dayMeetings, scheduleOverlaps } from '@/domain/schedule/dayMeetings';
import { closedReason } from '@/domain/schedule/schoolCalendar';
import { localizedDateFormat } from '@/localisation/locale';
import { useNow } from '@/localisation/useNow';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { radius, space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import type { TeacherClasses } from '@/records/classes/teacherClasses';
import { useSchoolYearCalendar } from '@/records/school/schoolCalendar';
import { CalendarSheet } from '@/screenkit/calendar/CalendarSheet';
import { ScheduleCalendar } from '@/screenkit/calendar/ScheduleCalendar';
import { Callout } from '@/screenkit/notices/Callout';
import { Note } from '@/screenkit/notices/Note';
import { Screen } from '@/screenkit/page/Screen';
import { ScreenLargeTitle } from '@/screenkit/page/ScreenLargeTitle';
import { ScreenList } from '@/screenkit/page/ScreenList';
import { SkeletonGroup } from '@/screenkit/skeletons/SkeletonGroup';
import { NoMeetings } from './NoMeetings';
import { ScheduleClassCard } from './ScheduleClassCard';
import { ScheduleHeader } from './ScheduleHeader';
import { TodayHero } from './TodayHero';

const DAY = localizedDateFormat({ weekday: 'long', month: 'long', day: 'numeric' });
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
  const { paint, text, format, dateText } = usePresentation();
  const now = useNow();
  const { cards, schoolYearStartsOn: start, schoolYearEndsOn: end } = classes;
  const [day, setDay] = useState(() => initialScheduleDate(now, start, end));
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
  const today = dateFromKey(dateKey(now));
  const agenda = ready ? dayMeetings(cards, day, calendar) : [];
  const conflicts = scheduleOverlaps(agenda);
  const unscheduled = cards.filter(({ meetingDays }) => meetingDays.length === 0);

  function choose(date: Date) {
    // What is in sight stays where it is, also when the chosen day has fewer classes.
    setMinHeight(Math.ceil(sight.current.offset + sight.current.height));
    setDay(date);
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
          <View style={styles.head}>
            <ScreenLargeTitle />
            <SkeletonGroup label="Loading schedule" loading={loading}>
              <TodayHero
                now={now}
                meetings={ready ? dayMeetings(cards, today, calendar) : []}
                ready={ready}
                loading={loading}
                closure={closureOf(today)}
              />
            </SkeletonGroup>
            <ScheduleCalendar
              {...shared}
              view="week"
              minDate={start}
              maxDate={end}
              onJump={() => setJumping(true)}
            />
            <View style={styles.heading}>
              <Text role="heading" style={paint([homeType.section, styles.title])}>
                {dateText(DAY.format, day)}
              </Text>
              {agenda.length > 0 && (
                <View style={paint(styles.count)}>
                  <Text style={paint([homeType.bodyStrong, styles.countLabel])}>
                    {format(agenda.length === 1 ? '{0} class' : '{0} classes', [agenda.length])}
                  </Text>
                </View>
              )}
            </View>
            {ready && !hasCalendar && cards.length > 0 && (
              <Note>School calendar not set. Showing regular class meetings.</Note>
            )}
            {conflicts.size > 0 && (
              <Callout tone="warning" icon="clock">
                Some class times overlap. Open a class to review its schedule.
              </Callout>
            )}
          </View>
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
        ListFooterComponent={
          <View style={styles.foot}>
            {unscheduled.length > 0 && (
              <>
                <View style={styles.headingTexts}>
                  <Text role="heading" style={paint(homeType.section)}>
                    {text('Meeting days not set')}
                  </Text>
                  <Text style={paint(homeType.body)}>
                    {text('These classes stay here until their meeting days are set.')}
                  </Text>
                </View>
                {unscheduled.map((cls) => (
                  <ScheduleClassCard key={cls.id} cls={cls} now={now} hasConflict={false} />
                ))}
              </>
            )}
            <Text style={paint(styles.finePrint)}>
              {text('Based on class schedules and the school calendar saved on this device.')}
            </Text>
          </View>
        }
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

const styles = StyleSheet.create({
  head: { gap: space[4], paddingBottom: space[3] },
  heading: { flexDirection: 'row', alignItems: 'center', gap: space[3], marginTop: space[2] },
  title: { flex: 1 },
  count: {
    paddingHorizontal: space[2.5],
    paddingVertical: space[0.5],
    borderRadius: radius.pill,
    backgroundColor: color.surfaceSunken,
  },
  countLabel: { color: color.textSecondary },
  foot: { gap: space[3], paddingTop: space[6] },
  headingTexts: { gap: space[1] },
  finePrint: {
    ...StyleSheet.flatten(homeType.quoteNote),
    marginTop: space[2],
    textAlign: 'center',
  },
});
