import type { Records } from '../backend';
import type { WireRow } from '../store/wireRows';
import { addRecord } from './recordWriter';

/** Schools that teachers can ask to join, with their codes. */
export const OPEN_SCHOOLS = {
  'SRIHS-305118-7KQ2XD': 'San Roque Integrated High School',
  'BLNHS-301942-M4T9WE': 'Bukang Liwayway National High School',
};

export function addOpenSchools(records: Records): WireRow<'schools'>[] {
  return Object.entries(OPEN_SCHOOLS).map(([code, name]) => {
    const school = addRecord(records, 'schools', records.clock.iso(), { name, is_personal: false });
    records.store.put('join_codes', { id: code, school_id: school.id });
    return school;
  });
}
