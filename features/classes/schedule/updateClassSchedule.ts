import { type ClassSchedule, classScheduleSchema } from '@/domain/schedule/classSchedule';
import { requireClassAccess } from '@/records/access/accessRules';
import { database } from '@/records/database';

/** A schedule as a class stores it. */
export const scheduleColumns = ({ meetingDays, startTime, endTime, room }: ClassSchedule) => ({
  meetingDays: meetingDays?.join(',') || null,
  startTime: startTime ?? null,
  endTime: endTime ?? null,
  room: room ?? null,
});

export async function updateClassSchedule(classId: string, schedule: ClassSchedule): Promise<void> {
  const columns = scheduleColumns(classScheduleSchema.parse(schedule));
  await database.write(async (block) => {
    await requireClassAccess(classId, 'manage', block);
    await block.collection('classes').update(classId, columns);
  });
}
