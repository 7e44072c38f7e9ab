import { useRouter } from 'expo-router';
import { meetingTimeState } from '@/domain/schedule/dayMeetings';
import type { TeacherClassCard } from '@/records/classes/teacherClasses';
import { ClassDayCard } from '../day/ClassDayCard';

const STATUS = {
  later: { label: 'Later today', tone: 'ahead' },
  now: { label: 'Now', tone: 'live' },
  ended: { label: 'Ended', tone: 'idle' },
} as const;

type ScheduleClassCardProps = {
  cls: TeacherClassCard;
  /** The day that the schedule shows; none for a class without meeting days. */
  day?: Date;
  now: Date;
  /** Another class meets at the same time. */
  hasConflict: boolean;
};

export function ScheduleClassCard({ cls, day, now, hasConflict }: ScheduleClassCardProps) {
  const router = useRouter();
  const state = day && meetingTimeState(cls, day, now);
  return (
    <ClassDayCard
      cls={cls}
      status={state ? STATUS[state] : undefined}
      secondaryStatus={hasConflict ? { label: 'Time conflict', tone: 'due' } : undefined}
      onPress={() => router.push(`/classes/${cls.id}`)}
    />
  );
}
