import type { Records } from '../backend';
import { resolveJoinRequest } from '../control/joinRequests';
import { manilaDateKey, manilaMoment } from '../manilaDates';
import { checkRisks } from '../risk/riskCheck';
import type { WireRow } from '../store/wireRows';
import { addAccountNews } from './accountNews';
import { addClasses } from './classes';
import { type ClassPlan, QUARTERS, terms } from './classPlans';
import { addDemoTeacher } from './demoTeacher';
import { addMessages } from './messages';
import { addOpenSchools } from './openSchools';
import type { Random } from './random';
import { addRecord } from './recordWriter';
import { closedDays, midYear } from './schoolCalendar';
import {
  ARALING_PANLIPUNAN,
  ENGLISH,
  FILIPINO,
  MAPEH,
  MATHEMATICS,
  PROGRAMMING,
  SCIENCE,
  VALUES_EDUCATION,
} from './subjects';

const SAMPAGUITA = { grade: 8, name: 'Sampaguita', size: 38 };

/** Between them they meet on every day of the week. */
const OWN_CLASSES: ClassPlan[] = [
  {
    subject: MATHEMATICS,
    section: SAMPAGUITA,
    days: ['mon', 'tue', 'wed', 'thu'],
    start: '07:30',
    end: '08:30',
    room: 'Room 204',
    grading: QUARTERS,
    hasExams: true,
  },
  {
    subject: SCIENCE,
    section: SAMPAGUITA,
    days: ['mon', 'wed', 'fri'],
    start: '08:45',
    end: '09:45',
    room: 'Science Laboratory',
    grading: QUARTERS,
    hasExams: false,
  },
  {
    subject: ENGLISH,
    section: { grade: 7, name: 'Narra', size: 42 },
    days: ['tue', 'thu', 'fri'],
    start: '10:00',
    end: '11:00',
    room: 'Room 112',
    grading: terms('ks23_academic'),
    hasExams: true,
  },
  {
    subject: ARALING_PANLIPUNAN,
    section: { grade: 9, name: 'Rizal', size: 35 },
    days: ['mon', 'wed', 'fri'],
    start: '13:00',
    end: '14:00',
    room: 'Room 301',
    grading: terms('ks23_academic', 'raw'),
    hasExams: false,
  },
  {
    subject: MAPEH,
    section: { grade: 10, name: 'Emerald', size: 40 },
    days: ['tue', 'thu', 'sat'],
    start: '14:15',
    end: '15:15',
    room: 'Covered Court',
    grading: terms('ks23_epp_tle_mapeh'),
    hasExams: true,
  },
  {
    subject: PROGRAMMING,
    section: { grade: 11, name: 'Turing', size: 27 },
    days: ['sat', 'sun'],
    start: '09:00',
    end: '11:00',
    room: 'Computer Laboratory 2',
    grading: QUARTERS,
    hasExams: true,
  },
];

const ASSIGNED_CLASSES: ClassPlan[] = [
  {
    subject: FILIPINO,
    section: { grade: 9, name: 'Mabini', size: 36 },
    days: ['mon', 'wed'],
    start: '15:30',
    end: '16:30',
    room: 'Silid 8',
    grading: QUARTERS,
    hasExams: true,
  },
  {
    subject: VALUES_EDUCATION,
    section: { grade: 10, name: 'Luna', size: 33 },
    days: ['tue', 'fri'],
    start: '15:30',
    end: '16:30',
    room: 'Silid 14',
    grading: terms('ks23_values'),
    hasExams: true,
  },
];

/** A teacher in the middle of the year, with classes of her own and two that a school gave her. */
export function seedDemo(records: Records, random: Random): void {
  const { store, clock } = records;
  const midnight = clock.now();
  const today = manilaDateKey(midnight);
  const year = midYear(today);
  const madeAt = manilaMoment(year.start_date, '07:00');
  const closed = closedDays(today);

  clock.set(Date.parse(madeAt));
  const teacher = addDemoTeacher(records);
  const ownYear = { ...teacher.year, ...year };
  store.put('school_years', ownYear);
  const [school] = addOpenSchools(records);
  if (!school) throw new Error('There is no school to join.');
  const schoolYear = addRecord(records, 'school_years', madeAt, {
    school_id: school.id,
    ...year,
    is_active: true,
  });
  joinSchool(records, teacher.id, school);
  for (const { school_id, id } of [ownYear, schoolYear]) {
    for (const [date, note] of Object.entries(closed)) {
      const day = { school_id, school_year_id: id, date, is_school_day: false, note };
      addRecord(records, 'school_days', madeAt, day);
    }
  }

  clock.set(midnight);
  const common = { teacherId: teacher.id, closed };
  const own = {
    schoolId: teacher.workspaceId,
    year: ownYear,
    accessMode: 'teacher_managed',
  } as const;
  const assigned = { schoolId: school.id, year: schoolYear, accessMode: 'school_managed' } as const;
  const classes = addClasses(records, random, { ...common, ...own }, OWN_CLASSES);
  addClasses(records, random, { ...common, ...assigned }, ASSIGNED_CLASSES);
  addThresholdRules(records, school.id, classes);

  // Two nights, so that not all flags are new.
  for (const daysAgo of [6, 0]) {
    clock.set(midnight - daysAgo * DAY_MS);
    checkRisks(records);
  }
  addMessages(records, random, teacher.id, classes);
  addAccountNews(records, teacher.id, school);
}

const DAY_MS = 24 * 60 * 60 * 1000;

function joinSchool(records: Records, teacherId: string, { id }: WireRow<'schools'>): void {
  const { store, clock, newId } = records;
  store.put('join_requests', {
    id: newId(),
    school_id: id,
    profile_id: teacherId,
    message: 'Good day! I will teach Filipino and Values Education this year.',
    status: 'pending',
    requested_at: clock.iso(),
    resolved_at: null,
  });
  resolveJoinRequest(records, teacherId, true);
}

function addThresholdRules(
  records: Records,
  schoolId: string,
  classes: readonly WireRow<'classes'>[],
): void {
  addRecord(records, 'threshold_rules', records.clock.iso(), {
    school_id: schoolId,
    consecutive_absences: 4,
    absence_rate_pct: 20,
    failing_grade_below: 75,
  });
  const strict = classes.find((row) => row.room === 'Covered Court');
  if (!strict) return;
  addRecord(records, 'threshold_rules', records.clock.iso(), {
    school_id: strict.school_id,
    class_id: strict.id,
    absence_rate_pct: 10,
  });
}
