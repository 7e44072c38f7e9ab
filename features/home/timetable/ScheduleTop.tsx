import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { dateFromKey } from '@/domain/schedule/calendarPages';
import { dateKey } from '@/domain/schedule/dateKeys';
import { dayMeetings } from '@/domain/schedule/dayMeetings';
import type { SchoolCalendar } from '@/domain/schedule/schoolCalendar';
import { localizedDateFormat } from '@/localisation/locale';
import { Heading } from '@/presentation/Heading';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { radius, space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import type { TeacherClassCard } from '@/records/classes/teacherClasses';
import { ScheduleCalendar } from '@/screenkit/calendar/ScheduleCalendar';
import { ScreenLargeTitle } from '@/screenkit/page/ScreenLargeTitle';
import { SkeletonGroup } from '@/screenkit/skeletons/SkeletonGroup';
import { OtherYear } from '../parts/OtherYear';
import { TodayHero } from './TodayHero';

const DAY = localizedDateFormat({ weekday: 'long', month: 'long', day: 'numeric' });

type ScheduleTopProps = {
  now: Date;
  classes: readonly TeacherClassCard[];
  calendar: SchoolCalendar;
  /** The classes and the school calendar are known. */
  ready: boolean;
  loading: boolean;
  /** The classes are those of another school year than today's. */
  isOtherYear: boolean;
  /** Why there is no school today, as the teacher reads it. */
  closure: string | null;
  /** The chosen day, whose classes stand below. */
  selected: Date;
  /** How many classes meet on the chosen day. */
  meetingCount: number;
  minDate: string | null;
  maxDate: string | null;
  onSelect: (date: Date) => void;
  onJump: () => void;
  /** What the teacher should know about the chosen day. */
  children: ReactNode;
};

/** The top of the schedule: today, the week to choose a day from, and the name of that day. */
export function ScheduleTop(props: ScheduleTopProps) {
  const { now, classes, calendar, ready, loading, closure, selected, meetingCount } = props;
  const { isOtherYear, minDate, maxDate, onSelect, onJump, children } = props;
  const today = dateFromKey(dateKey(now));
  return (
    <View style={styles.top}>
      <ScreenLargeTitle />
      {isOtherYear ? (
        <OtherYear />
      ) : (
        <SkeletonGroup label="Loading schedule" loading={loading}>
          <TodayHero
            now={now}
            meetings={ready ? dayMeetings(classes, today, calendar) : []}
            ready={ready}
            loading={loading}
            closure={closure}
          />
        </SkeletonGroup>
      )}
      <ScheduleCalendar
        view="week"
        selected={selected}
        now={now}
        classes={classes}
        calendar={calendar}
        ready={ready}
        minDate={minDate}
        maxDate={maxDate}
        onSelect={onSelect}
        onJump={onJump}
      />
      <DayHeading day={selected} meetingCount={meetingCount} />
      {children}
    </View>
  );
}

function DayHeading({ day, meetingCount }: { day: Date; meetingCount: number }) {
  const { paint, format, dateText } = usePresentation();
  return (
    <View style={styles.heading}>
      <Heading style={paint([homeType.section, styles.day])}>{dateText(DAY.format, day)}</Heading>
      {meetingCount > 0 && (
        <View style={paint(styles.count)}>
          <Text style={paint([homeType.bodyStrong, styles.countLabel])}>
            {format(meetingCount === 1 ? '{0} class' : '{0} classes', [meetingCount])}
          </Text>
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  top: { gap: space[4], paddingBottom: space[3] },
  heading: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    columnGap: space[3],
    rowGap: space[1],
    marginTop: space[2],
  },
  day: { flexGrow: 1, maxWidth: '100%' },
  count: {
    paddingHorizontal: space[2.5],
    paddingVertical: space[0.5],
    borderRadius: radius.pill,
    backgroundColor: color.surfaceSunken,
  },
  countLabel: { color: color.textSecondary },
});
