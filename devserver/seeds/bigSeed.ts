/*
 * Builds a heavy data set around one teacher: a current year with classes, risk checks, messages
 * and news, then earlier years with classes alone. The shared clock decides which year is being
 * filled, because the dates of a year are counted back from it. The clock is therefore moved back
 * for each past year and restored at the end.
 */
import { currentQuarter } from '@/domain/grading/gradingPeriods';
import { SCHOOL_WEEK } from '@/domain/schedule/schoolDates';
import type { Records } from '../backend';
import { addDays, manilaDateKey, manilaMoment } from '../manilaDates';
import { checkRisks } from '../risk/riskCheck';
import type { WireRow } from '../store/wireRows';
import { addYearOfNews } from './accountNews';
import { addClasses } from './classes';
import { type ClassPlan, QUARTERS } from './classPlans';
import { addDemoTeacher, type DemoTeacher } from './demoTeacher';
import { addYearOfMessages } from './messages';
import type { Random } from './random';
import { midYear } from './schoolCalendar';
import { FILIPINO, MATHEMATICS, SCIENCE } from './subjects';

const SUBJECTS = [MATHEMATICS, SCIENCE, FILIPINO];
const SECTIONS = [
  'Adelfa',
  'Bougainvillea',
  'Camia',
  'Dahlia',
  'Everlasting',
  'Gumamela',
  'Ilang-ilang',
  'Jasmin',
  'Kalachuchi',
  'Rosal',
  'Sampaguita',
  'Waling-waling',
];
/**
 * Each of the 12 sections has its own learners, so a year adds 12 * 45 = 540 of them.
 */
const LEARNERS = 45;
const SCHOOL_DAYS = 200;
const ASSESSMENTS = 60;

/** Adds as much as one teacher can have by the end of a year, and the classes of the years before. */
export const seedYears = (count: number) => (records: Records, random: Random) => {
  const { clock } = records;
  const midnight = clock.now();
  const teacher = addDemoTeacher(records);
  const classes = addYear(records, random, teacher, teacher.year);
  checkRisks(records);
  addYearOfMessages(records, random, teacher.id, classes);
  addYearOfNews(records, teacher.id);

  const past = new Date(midnight);
  // The current year counts as the first, so a count of 1 adds no past years. Each turn steps one
  // more year back from the date before.
  for (let year = 1; year < count; year += 1) {
    past.setUTCFullYear(past.getUTCFullYear() - 1);
    clock.set(past);
    // A fresh id keeps the past year apart from the current one, and just the current year stays
    // active.
    addYear(records, random, teacher, { ...teacher.year, id: records.newId(), is_active: false });
  }
  clock.set(midnight);
};

function addYear(
  records: Records,
  random: Random,
  teacher: DemoTeacher,
  row: WireRow<'school_years'>,
): WireRow<'classes'>[] {
  const today = manilaDateKey(records.clock.now());
  // Turns school days into calendar days: with five school days a week, 200 / 5 * 7 goes back 280
  // days. It is spread last into the year below, so it replaces the start date from midYear.
  const start_date = addDays(today, (-SCHOOL_DAYS / SCHOOL_WEEK.length) * 7);
  const year = { ...row, ...midYear(today), start_date };
  records.store.put('school_years', year);

  // Shares the assessments among the periods so far. In quarter 4 that is 60 / 4 = 15 a period: 8
  // written works (8.25 rounded), 6 performance tasks and 1 examination.
  const perPeriod = ASSESSMENTS / currentQuarter(new Date(manilaMoment(today, '12:00')));
  const written_work = Math.round(perPeriod * 0.55);
  const school = {
    schoolId: teacher.workspaceId,
    year,
    teacherId: teacher.id,
    accessMode: 'teacher_managed',
    closed: {},
    movesShare: 0,
    itemCounts: {
      written_work,
      performance_task: perPeriod - written_work - 1,
      quarterly_assessment: 1,
    },
  } as const;
  const plans = SECTIONS.map(
    (name, index): ClassPlan => ({
      subject: SUBJECTS[index % SUBJECTS.length] ?? MATHEMATICS,
      section: { grade: 7 + (index % 4), name, size: LEARNERS },
      days: SCHOOL_WEEK,
      ...lesson(index),
      room: `Room ${101 + index}`,
      grading: QUARTERS,
      hasExams: true,
    }),
  );
  return addClasses(records, random, school, plans);
}

/** Lessons of 45 minutes, one after another from seven o'clock. */
function lesson(index: number) {
  // Minutes are counted from 07:00 (420) and read back as a UTC time of day. The twelfth lesson
  // starts at 420 + 495 = 915 minutes, which is 15:15, and ends at 16:00.
  const time = (minutes: number) => new Date((420 + minutes) * 60000).toISOString().slice(11, 16);
  return { start: time(index * 45), end: time(index * 45 + 45) };
}
