/*
 * Turns a fixed table of join codes into school rows, each with a join_codes row that points back
 * to it. Callers pass the returned rows to addSchoolYear, which makes the year active at once.
 */
import type { Records } from '../backend';
import SCHOOL_TO_JOIN from '../schoolToJoin.json';
import type { WireRow } from '../store/wireRows';
import { addRecord } from './recordWriter';
import { SCHOOL_LOGO } from './schoolLogo';

/** Schools that teachers can ask to join, with their codes. */
export const OPEN_SCHOOLS = {
  'SRIHS-305118-7KQ2XD': { name: 'San Roque Integrated High School', logo_url: SCHOOL_LOGO.path },
  [SCHOOL_TO_JOIN.code]: { name: SCHOOL_TO_JOIN.name, logo_url: null },
};

type SchoolYear = WireRow<'school_years'>;

/** Without one, no class can be made in the school. */
export const addSchoolYear = (
  records: Records,
  { id }: WireRow<'schools'>,
  year: Pick<SchoolYear, 'label' | 'start_date' | 'end_date'>,
): SchoolYear =>
  addRecord(records, 'school_years', records.clock.iso(), {
    school_id: id,
    ...year,
    is_active: true,
  });

export function addOpenSchools(records: Records): WireRow<'schools'>[] {
  return Object.entries(OPEN_SCHOOLS).map(([code, values]) => {
    const school = addRecord(records, 'schools', records.clock.iso(), {
      ...values,
      is_personal: false,
    });
    // The code is the row's id, so the code alone finds the school. The school is written first,
    // because its id is made there.
    records.store.put('join_codes', { id: code, school_id: school.id });
    return school;
  });
}
