import { requireClassAccess } from '@/records/access/accessRules';
import { database } from '@/records/database';
import type { ScheduleEntries } from './checkSchedule';

export type EditableClass = {
  subjectName: string;
  sectionName: string;
  schedule: ScheduleEntries;
};

/** A class whose schedule the teacher may change. Fails with the reason where they may not. */
export async function readEditableClass(classId: string): Promise<EditableClass> {
  const found = await requireClassAccess(classId, 'manage');
  const [subject, section] = await Promise.all([
    database.collection('subjects').get(found.subjectId),
    database.collection('sections').get(found.sectionId),
  ]);
  return {
    subjectName: subject.name,
    sectionName: section.name,
    schedule: {
      meetingDays: found.meetingDayList,
      startTime: found.startTime ?? '',
      endTime: found.endTime ?? '',
      room: found.room ?? '',
    },
  };
}

export const EMPTY_SCHEDULE: ScheduleEntries = {
  meetingDays: [],
  startTime: '',
  endTime: '',
  room: '',
};
