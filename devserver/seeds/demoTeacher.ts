/*
 * Creates the demo teacher's account from the shared demo credentials, already past onboarding,
 * and returns the ids that the other seeds build on.
 */
import { createAccount } from '../auth/accounts';
import { hashPassword } from '../auth/passwords';
import type { Records } from '../backend';
import DEMO_ACCOUNT from '../demoAccount.json';
import type { WireRow } from '../store/wireRows';

export type DemoTeacher = { id: string; workspaceId: string; year: WireRow<'school_years'> };

export function addDemoTeacher(records: Records): DemoTeacher {
  const { id } = createAccount(records, {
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
      elom_onboarding_started: true,
      elom_onboarded: true,
    },
  });
  // Takes the first school year in the store, so this has to run before other years are added. The
  // workspace's id is read from that row.
  const [year] = records.store.rows('school_years');
  if (!year) throw new Error('The new account has no school year.');
  return { id, workspaceId: year.school_id, year };
}
