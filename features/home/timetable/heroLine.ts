import { type MeetingTimeState, meetingTimeState } from '@/domain/schedule/dayMeetings';
import { clockTime } from '@/domain/schedule/scheduleTexts';
import type { TeacherClassCard } from '@/records/classes/teacherClasses';

type Meeting = Pick<TeacherClassCard, 'subjectName' | 'startTime' | 'endTime' | 'room'>;

/** A template in English with what fills it. */
type Filled = [template: string, values?: string[]];

/** What the hero says of a day with meetings, in the order of the day. */
export function heroLine(meetings: readonly Meeting[], now: Date): Filled {
  const first = (state: MeetingTimeState) =>
    meetings.find((meeting) => meetingTimeState(meeting, now, now) === state);
  const where = ({ room }: Meeting) => (room ? ` · ${room}` : '');

  const ongoing = first('now');
  if (ongoing?.endTime) {
    const { subjectName, endTime } = ongoing;
    return ['Now: {0} until {1}{2}', [subjectName, clockTime(endTime), where(ongoing)]];
  }
  const next = first('later');
  if (next?.startTime) {
    const { subjectName, startTime } = next;
    return ['Next: {0} at {1}{2}', [subjectName, clockTime(startTime), where(next)]];
  }
  const ending = meetings.filter(({ endTime }) => endTime);
  const last = ending.at(-1);
  if (last?.endTime && ending.every((each) => meetingTimeState(each, now, now) === 'ended')) {
    return ["Today's timetable ended at {0}.", [clockTime(last.endTime)]];
  }
  const timed = meetings.find(({ startTime }) => startTime);
  if (timed?.startTime) {
    const { subjectName, startTime } = timed;
    return ['Starts with {0} at {1}{2}', [subjectName, clockTime(startTime), where(timed)]];
  }
  return ['Class times are not set for this day.'];
}
