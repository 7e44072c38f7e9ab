/*
 * Builds the demo in the order in which it would have happened: account, school and join request
 * at the start of the year, classes with their records up to today, then risk checks, messages and
 * news. The clock is moved along the way and must stand at the right moment for each step, since
 * the steps take their dates from it. Later steps also read what earlier ones stored, such as the
 * classes and the open risk flags.
 */
import type { Records } from '../backend';
import { resolveJoinRequest } from '../control/joinRequests';
import { manilaDateKey, manilaMoment } from '../manilaDates';
import { checkRisks } from '../risk/riskCheck';
import type { WireRow } from '../store/wireRows';
import { addAccountNews } from './accountNews';
import { addClasses } from './classes';
import { ASSIGNED_CLASSES, OWN_CLASSES } from './demoClasses';
import { addDemoTeacher } from './demoTeacher';
import { addMessages } from './messages';
import { addOpenSchools, addSchoolYear } from './openSchools';
import type { Random } from './random';
import { addRecord } from './recordWriter';
import { closedDays, midYear } from './schoolCalendar';
import { addChoices } from './schoolStructure';

/** A teacher in the middle of the year, with classes of her own and two that a school gave her. */
export function seedDemo(records: Records, random: Random): void {
  const { store, clock } = records;
  const midnight = clock.now();
  const today = manilaDateKey(midnight);
  const year = midYear(today);
  const madeAt = manilaMoment(year.start_date, '07:00');
  const closed = closedDays(today);

  // The account and the join request are made at 07:00 on the first day of the year, an hour
  // before the classes.
  clock.set(Date.parse(madeAt));
  const teacher = addDemoTeacher(records);
  // Keeps the id of the account's own year and takes over the dates of the demo's year.
  const ownYear = { ...teacher.year, ...year };
  store.put('school_years', ownYear);
  const [school, otherSchool] = addOpenSchools(records);
  if (!school || !otherSchool) throw new Error('There is no school to join.');
  const schoolYear = addSchoolYear(records, school, year);
  joinSchool(records, teacher.id, school);
  // Both years get the same closed days, and addClasses receives them too, so that the stored
  // calendar agrees with the meeting dates.
  for (const { school_id, id } of [ownYear, schoolYear]) {
    for (const [date, note] of Object.entries(closed)) {
      const day = { school_id, school_year_id: id, date, is_school_day: false, note };
      addRecord(records, 'school_days', madeAt, day);
    }
  }

  // Must come before the classes: they fill the time up to the clock's today, which would
  // otherwise still be the first day of the year.
  clock.set(midnight);
  const common = { teacherId: teacher.id, closed, movesShare: 0.02 };
  const own = {
    schoolId: teacher.workspaceId,
    year: ownYear,
    accessMode: 'teacher_managed',
  } as const;
  const assigned = { schoolId: school.id, year: schoolYear, accessMode: 'school_managed' } as const;
  const classes = addClasses(records, random, { ...common, ...own }, OWN_CLASSES);
  addClasses(records, random, { ...common, ...assigned }, ASSIGNED_CLASSES);
  // Rules are stored before the checks below run.
  addThresholdRules(records, school.id, classes);

  // Two nights, so that not all flags are new.
  for (const daysAgo of [6, 0]) {
    // The last turn is 0 days ago, which leaves the clock at today for the messages and the news.
    clock.set(midnight - daysAgo * DAY_MS);
    checkRisks(records);
  }
  // Needs the flags from the checks above to find the learners at risk.
  addMessages(records, random, teacher.id, classes);
  addAccountNews(records, teacher.id, school);
  // Drawn by chance, the demo's records depend on how many ids were given before them.
  addChoices(records, addSchoolYear(records, otherSchool, year));
}

const DAY_MS = 24 * 60 * 60 * 1000;

/**
 * Stores a pending request and then resolves it through the regular join code, instead of writing
 * the outcome by hand.
 */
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
  // Looks through the teacher's own classes, so this second rule belongs to her workspace and not
  // to the school that she joined. If no class has this room, just the school's rule is added.
  const strict = classes.find((row) => row.room === 'Covered Court');
  if (!strict) return;
  addRecord(records, 'threshold_rules', records.clock.iso(), {
    school_id: strict.school_id,
    class_id: strict.id,
    absence_rate_pct: 10,
  });
}
