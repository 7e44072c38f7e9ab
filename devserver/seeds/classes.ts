/*
 * Turns class plans into stored sections, learners, classes, enrollments, attendance and
 * assessments, for the time from the start of the school year to today on the clock. A section is
 * created when the first class needs it and reused by later ones, along with its learners and
 * their day marks. Each class then takes from those marks the dates on which it meets itself, so
 * the classes of one day agree about a learner.
 */
import type { SchoolCalendar } from '@/domain/schedule/schoolCalendar';
import type { Records } from '../backend';
import { manilaDateKey, manilaMoment } from '../manilaDates';
import type { WireRow } from '../store/wireRows';
import { addAssessments, type ItemCounts } from './assessments';
import type { ClassPlan } from './classPlans';
import { addLearners, type DayMark, type Learner, markDays } from './learners';
import type { Random } from './random';
import { addRecord } from './recordWriter';
import { meetingDates } from './schoolCalendar';
import { addGradeLevel, addSubject } from './schoolStructure';

/**
 * Without itemCounts, the usual number of assessments per period applies.
 */
type SchoolPlan = {
  schoolId: string;
  year: WireRow<'school_years'>;
  teacherId: string;
  accessMode: 'teacher_managed' | 'school_managed';
  closed: SchoolCalendar['closed'];
  movesShare: number;
  itemCounts?: ItemCounts;
};

/**
 * The days run parallel to the learners: days[i] holds the marks of learners[i], so neither list
 * may be sorted or filtered alone.
 */
type Section = { row: WireRow<'sections'>; learners: Learner[]; days: Map<string, DayMark>[] };

/** Adds classes with all that a teacher would have recorded by today. */
export function addClasses(
  records: Records,
  random: Random,
  school: SchoolPlan,
  plans: readonly ClassPlan[],
): WireRow<'classes'>[] {
  const today = manilaDateKey(records.clock.now());
  const madeAt = manilaMoment(school.year.start_date, '08:00');
  // Keyed by the plan object, not by its name or grade.
  const sections = new Map<ClassPlan['section'], Section>();
  const isOfSchool = (row: { school_id: string }) => row.school_id === school.schoolId;

  // Counts the learners added so far, so that the numbers in their LRNs go on from one section to
  // the next. After a section of 38, the next learner has place 38 and gets a number from 456 to
  // 467, just above the 444 to 455 of the one before.
  let size = 0;

  function sectionOf({ section: plan }: ClassPlan): Section {
    const known = sections.get(plan);
    if (known) return known;
    const level =
      records.store
        .where('grade_levels', isOfSchool)
        .find((row) => row.level_order === plan.grade) ??
      addGradeLevel(records, school.schoolId, madeAt, plan.grade);
    const row = addRecord(records, 'sections', madeAt, {
      school_id: school.schoolId,
      school_year_id: school.year.id,
      grade_level_id: level.id,
      name: plan.name,
    });
    const learners = addLearners(
      records,
      random,
      {
        id: school.schoolId,
        yearStart: school.year.start_date,
        madeAt,
        size,
        movesShare: school.movesShare,
      },
      plan,
    );
    size += learners.length;
    // Collects the weekdays of all classes of the section, since a mark is needed for any day on
    // which one of them meets. A weekday may occur more than once in this list.
    const weekdays = plans.flatMap(({ section, days }) => (section === plan ? days : []));
    const dates = meetingDates(school.year, today, weekdays, school.closed);
    const days = learners.map((learner) => markDays(random, learner, dates));
    const section = { row, learners, days };
    sections.set(plan, section);
    return section;
  }

  // Subjects are matched by name within the school, so a second class in the same subject reuses
  // the first one's row.
  const subjectOf = ({ subject }: ClassPlan): WireRow<'subjects'> =>
    records.store.where('subjects', isOfSchool).find(({ name }) => name === subject.name) ??
    addSubject(records, school.schoolId, madeAt, subject);

  return plans.map((plan) => {
    const section = sectionOf(plan);
    const row = addRecord(records, 'classes', madeAt, {
      school_id: school.schoolId,
      school_year_id: school.year.id,
      section_id: section.row.id,
      subject_id: subjectOf(plan).id,
      teacher_id: school.teacherId,
      access_mode: school.accessMode,
      meeting_days: [...plan.days],
      start_time: plan.start,
      end_time: plan.end,
      room: plan.room,
      is_archived: plan.isArchived ?? false,
      grading_system: plan.grading.gradingSystem,
      grading_profile: plan.grading.gradingProfile,
      grade_scale: plan.grading.gradeScale,
    });
    const allDates = meetingDates(school.year, today, plan.days, school.closed);
    // The slice drops the fraction: 40 dates divided by 3 give the first 13.
    const dates = plan.isArchived ? allDates.slice(0, allDates.length / 3) : allDates;
    addRoster(records, random, row, section, dates, school.movesShare);
    addAssessments(records, random, row, plan, section.learners, dates, school.itemCounts);
    return row;
  });
}

function addRoster(
  records: Records,
  random: Random,
  row: WireRow<'classes'>,
  { learners, days }: Section,
  dates: readonly string[],
  movesShare: number,
): void {
  // A class that has not met yet enrolls its learners today.
  const [first = manilaDateKey(records.clock.now())] = dates;
  const meetings = dates.map((date) => ({
    date,
    savedAt: manilaMoment(date, row.end_time ?? '17:00'),
  }));
  for (const [index, { row: student, leftOn }] of learners.entries()) {
    // A late learner joins at one of the class's meetings with index 3 to 20. If the class has had
    // fewer meetings than that, the first date is used instead.
    const enrolledAt = random.chance(movesShare) ? (dates[random.between(3, 20)] ?? first) : first;
    addRecord(records, 'enrollments', manilaMoment(enrolledAt, '08:00'), {
      class_id: row.id,
      student_id: student.id,
      enrolled_at: enrolledAt,
      dropped_at: leftOn,
    });
    for (const { date, savedAt } of meetings) {
      const mark = days[index]?.get(date);
      // Attendance runs from the day of enrollment to the day of leaving, both included. The dates
      // compare as text because the year comes first.
      if (!mark || date < enrolledAt || (leftOn && date > leftOn)) continue;
      addRecord(records, 'attendance', savedAt, {
        class_id: row.id,
        student_id: student.id,
        date,
        status: mark.status,
        remarks: mark.remarks,
        recorded_by: row.teacher_id,
      });
    }
  }
}
