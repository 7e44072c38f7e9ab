/*
 * Adds the demo teacher, then gives each open school an active year, the one running today in
 * Manila.
 */
import { schoolYearAt } from '../auth/accounts';
import type { Records } from '../backend';
import { manilaDateKey } from '../manilaDates';
import { addDemoTeacher } from './demoTeacher';
import { addOpenSchools, addSchoolYear } from './openSchools';
import { addChoices } from './schoolStructure';

/** A teacher who has just signed up, and schools to join. */
export function seedNew(records: Records): void {
  addDemoTeacher(records);
  const year = schoolYearAt(manilaDateKey(records.clock.now()));
  for (const school of addOpenSchools(records)) {
    // The year comes first, since addChoices takes its school, time and id from it.
    addChoices(records, addSchoolYear(records, school, year));
  }
}
