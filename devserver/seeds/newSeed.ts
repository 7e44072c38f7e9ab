import type { Records } from '../backend';
import { addDemoTeacher } from './demoTeacher';
import { addOpenSchools } from './openSchools';

/** A teacher who has just signed up, and schools to join. */
export function seedNew(records: Records): void {
  addDemoTeacher(records);
  addOpenSchools(records);
}
