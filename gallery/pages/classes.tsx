import { View } from 'react-native';
import { ClassDayCard, ClassDayCardSkeleton, DayNoteCard } from '@/features/home/day/ClassDayCard';
import { CardGroup, ScheduleGroup } from '@/features/home/day/dayGroups';
import { ScheduleNote, ScheduleRow } from '@/features/home/day/ScheduleRow';
import type { TeacherClassCard } from '@/records/classes/teacherClasses';
import { ScreenHeader } from '@/screenkit/headers/ScreenHeader';
import { Screen } from '@/screenkit/page/Screen';
import { useBackOr } from '@/screenkit/page/useBackOr';
import { SkeletonGroup } from '@/screenkit/skeletons/SkeletonGroup';

const MATH = {
  id: 'math',
  subjectName: 'Mathematics',
  sectionLabel: 'Grade 8 – Sampaguita',
  startTime: '07:30',
  endTime: '08:30',
  room: 'Room 204',
  subjectGroup: 'g1_10_science_math',
} as TeacherClassCard;

const CLUB: TeacherClassCard = {
  ...MATH,
  id: 'club',
  subjectName: 'Journalism and Creative Writing Club',
  startTime: null,
  room: null,
  subjectGroup: 'g1_10_languages',
};

const stay = () => undefined;

/** Classes as the day's lists show them. */
export default function ClassesOfADay() {
  return (
    <Screen header={<ScreenHeader title="Classes of a day" onBack={useBackOr()} />}>
      <View style={{ gap: 24 }}>
        <CardGroup title="Today" detail="2 classes">
          <ClassDayCard
            cls={MATH}
            status={{ label: 'Now', tone: 'live' }}
            secondaryStatus={{ label: '12 unmarked', tone: 'due' }}
            onPress={stay}
          />
          <ClassDayCard
            cls={CLUB}
            status={{ label: 'Time not set', tone: 'setup' }}
            onPress={stay}
          />
          <DayNoteCard>Your school calendar marks this as a non-school day.</DayNoteCard>
          <SkeletonGroup label="Loading classes">
            <ClassDayCardSkeleton />
          </SkeletonGroup>
        </CardGroup>
        <ScheduleGroup title="Monday" detail="Sep 14">
          <ScheduleRow
            first
            cls={MATH}
            status={{ label: 'Recorded', tone: 'done' }}
            onPress={stay}
          />
          <ScheduleRow cls={CLUB} status={{ label: 'Ended', tone: 'idle' }} onPress={stay} />
          <ScheduleNote>No more classes on this day.</ScheduleNote>
        </ScheduleGroup>
      </View>
    </Screen>
  );
}
