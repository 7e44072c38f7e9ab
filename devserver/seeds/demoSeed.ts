import { createAccount } from '../auth/accounts';
import { hashPassword } from '../auth/passwords';
import type { Backend } from '../backend';
import DEMO_ACCOUNT from '../demoAccount.json';
import { manilaDateKey, manilaMoment } from '../manilaDates';
import { addClasses } from './classes';
import { type ClassPlan, QUARTERS, terms } from './classPlans';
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
export function seedDemo(backend: Backend, random: Random): void {
  const { store, clock } = backend;
  const today = manilaDateKey(clock.now());
  const year = midYear(today);
  const madeAt = manilaMoment(year.start_date, '07:00');
  const closed = closedDays(today);

  const teacher = createAccount(backend, {
    email: DEMO_ACCOUNT.email,
    passwordHash: hashPassword(DEMO_ACCOUNT.password),
    workspaceName: "Andrea Villanueva's Workspace",
    metadata: {
      full_name: 'Andrea Villanueva',
      first_name: 'Andrea',
      last_name: 'Villanueva',
      honorific: 'Ms.',
      birth_date: '1991-08-19',
      has_password: true,
      elom_onboarded: true,
    },
  });
  const personalId = store.find('profiles', teacher.id)?.personal_school_id ?? '';
  const [ownYear] = store.where('school_years', (row) => row.school_id === personalId);
  if (!ownYear) throw new Error('The new account has no school year.');
  store.update('school_years', ownYear.id, year);

  const school = addRecord(backend, 'schools', madeAt, {
    name: 'San Roque Integrated High School',
    is_personal: false,
  });
  const schoolYear = addRecord(backend, 'school_years', madeAt, {
    school_id: school.id,
    ...year,
    is_active: true,
  });
  addRecord(backend, 'school_memberships', madeAt, {
    school_id: school.id,
    profile_id: teacher.id,
    role: 'teacher',
    status: 'active',
    joined_at: madeAt,
  });
  for (const { school_id, id } of [{ ...ownYear }, schoolYear]) {
    for (const [date, note] of Object.entries(closed)) {
      addRecord(backend, 'school_days', madeAt, {
        school_id,
        school_year_id: id,
        date,
        is_school_day: false,
        note,
      });
    }
  }

  const common = { teacherId: teacher.id, closed };
  addClasses(
    backend,
    random,
    {
      ...common,
      schoolId: personalId,
      year: { ...ownYear, ...year },
      accessMode: 'teacher_managed',
    },
    OWN_CLASSES,
  );
  addClasses(
    backend,
    random,
    { ...common, schoolId: school.id, year: schoolYear, accessMode: 'school_managed' },
    ASSIGNED_CLASSES,
  );
}
