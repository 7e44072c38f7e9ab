import type { Records } from '../backend';
import type { WireRow } from '../store/wireRows';
import { addRecord } from './recordWriter';
import { SCHOOL_LOGO } from './schoolLogo';

/** Schools that teachers can ask to join, with their codes. */
export const OPEN_SCHOOLS = {
  'SRIHS-305118-7KQ2XD': { name: 'San Roque Integrated High School', logo_url: SCHOOL_LOGO.path },
  'BLNHS-301942-M4T9WE': { name: 'Bukang Liwayway National High School', logo_url: null },
};

export function addOpenSchools(records: Records): WireRow<'schools'>[] {
  return Object.entries(OPEN_SCHOOLS).map(([code, values]) => {
    const school = addRecord(records, 'schools', records.clock.iso(), {
      ...values,
      is_personal: false,
    });
    records.store.put('join_codes', { id: code, school_id: school.id });
    return school;
  });
}
