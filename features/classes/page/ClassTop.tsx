import type { ReactNode } from 'react';
import { type LayoutChangeEvent, StyleSheet, View } from 'react-native';
import { dateFromKey } from '@/domain/schedule/calendarPages';
import { dateKey } from '@/domain/schedule/dateKeys';
import { useNow } from '@/localisation/useNow';
import { space } from '@/presentation/tokens/sizes';
import type { ClassDetailModel } from '@/records/classes/classDetailModel';
import { useWeekCalendar } from '@/records/school/schoolCalendar';
import { classToday } from '../today/classToday';
import { timeContext } from '../today/todayPill';
import { ClassHero } from './ClassHero';
import { ClassTiles } from './ClassTiles';
import { TodayCard } from './TodayCard';

const TOP = space[2];

type ClassTopProps = {
  classId: string;
  schoolClass: ClassDetailModel;
  /** The grading period whose average the page shows. */
  period: number;
  onShowFlagged: () => void;
  /** Tells how far below the top's own edge the name of the class ends. */
  onNameBottom: (nameBottom: number) => void;
  onLayout: (event: LayoutChangeEvent) => void;
  /** What comes between today and the learners. */
  children: ReactNode;
};

/** The top of a class page: which class it is, the ways to its records, and how it stands today. */
export function ClassTop(props: ClassTopProps) {
  const { classId, schoolClass, period, onShowFlagged } = props;
  const { onNameBottom, onLayout, children } = props;
  const now = useNow();
  const { data: calendar } = useWeekCalendar(schoolClass.schoolId, schoolClass.schoolYearId, [
    dateFromKey(dateKey(now)),
  ]);
  const status = classToday(schoolClass, now, calendar);
  return (
    <View style={styles.column} onLayout={onLayout}>
      <ClassHero
        classId={classId}
        group={schoolClass.subjectGroup}
        subjectName={schoolClass.subjectName}
        subjectCode={schoolClass.subjectCode}
        sectionLabel={schoolClass.sectionLabel}
        startTime={schoolClass.startTime}
        endTime={schoolClass.endTime}
        meetingDays={schoolClass.meetingDays}
        room={schoolClass.room}
        timeContext={timeContext(status)}
        onNameBottom={(nameBottom) => onNameBottom(TOP + nameBottom)}
      />
      <ClassTiles
        classId={classId}
        schoolClass={schoolClass}
        period={period}
        onShowFlagged={onShowFlagged}
      />
      <TodayCard
        today={status}
        now={now}
        size={schoolClass.size}
        marked={schoolClass.markedToday}
        counts={{
          present: schoolClass.presentToday,
          late: schoolClass.lateToday,
          absent: schoolClass.absentToday,
          excused: schoolClass.excusedToday,
        }}
        archived={schoolClass.isArchived}
      />
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  column: { gap: space[5], paddingTop: TOP, paddingBottom: space[4] },
});
