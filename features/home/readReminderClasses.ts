import { dateFromKey } from '@/domain/schedule/calendarPages';
import { dateKey } from '@/domain/schedule/dateKeys';
import { atLeast, atMost, oneOf } from '@/platform/database/comparisons';
import { readActiveMembershipSchoolIds } from '@/records/access/accessRules';
import { readSubjectsAndSections } from '@/records/classes/teacherClasses';
import { database } from '@/records/database';
import { REMINDER_DAYS } from './reminderPlan';

/** The classes that the teacher can open, in every workspace, with the days on which school is. */
export async function readReminderClasses(teacherId: string, today: string) {
  const [own, memberships] = await Promise.all([
    database.collection('classes').where({ teacherId, isArchived: false, deletedAt: null }).fetch(),
    readActiveMembershipSchoolIds(),
  ]);
  const classes = own.filter(
    ({ startTime, meetingDays, accessMode, schoolId }) =>
      startTime !== null &&
      meetingDays !== null &&
      (accessMode === 'teacher_managed' ||
        !memberships.ready ||
        memberships.schoolIds.has(schoolId)),
  );
  const yearIds = [...new Set(classes.map(({ schoolYearId }) => schoolYearId))];
  const lastDay = dateFromKey(today);
  lastDay.setDate(lastDay.getDate() + REMINDER_DAYS);
  const [{ subjects, sections }, years, closedDays] = await Promise.all([
    readSubjectsAndSections(classes),
    database
      .collection('school_years')
      .where({ id: oneOf(yearIds) })
      .fetch(),
    database
      .collection('school_days')
      .where({ schoolYearId: oneOf(yearIds), isSchoolDay: false, deletedAt: null })
      .where({ date: atLeast(today) })
      .where({ date: atMost(dateKey(lastDay)) })
      .fetch(),
  ]);
  return {
    classes: classes.map((cls) => ({
      id: cls.id,
      schoolId: cls.schoolId,
      schoolYearId: cls.schoolYearId,
      meetingDayList: cls.meetingDayList,
      startTime: cls.startTime,
      room: cls.room,
      subjectName: subjects.get(cls.subjectId)?.name ?? null,
      sectionName: sections.get(cls.sectionId)?.name ?? null,
    })),
    years: new Map(years.map((year) => [year.id, year])),
    closedDays,
  };
}
