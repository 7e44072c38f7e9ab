import type { Records } from '../backend';
import { addDays, manilaDateKey } from '../manilaDates';
import type { Identity, User } from '../store/serverTables';

export type NewAccount = {
  email: string;
  passwordHash?: string;
  metadata?: Record<string, unknown>;
  /** How the account was first signed in to; by email unless given. */
  identity?: Identity;
  workspaceName?: string;
};

/** A new user with a workspace in which classes can be made at once. */
export function createAccount(
  { store, clock, newId }: Records,
  { email, passwordHash, metadata = {}, identity, workspaceName = 'My Workspace' }: NewAccount,
): User {
  const now = clock.iso();
  const stamps = { created_at: now, updated_at: now };
  const user: User = {
    id: newId(),
    email: email.trim().toLowerCase(),
    new_email: null,
    password_hash: passwordHash ?? null,
    user_metadata: metadata,
    identities: [
      identity ?? {
        provider: 'email',
        created_at: now,
        last_sign_in_at: now,
        identity_data: { email },
      },
    ],
    ...stamps,
  };
  const schoolId = newId();
  store.write(() => {
    store.put('users', user);
    store.put('profiles', {
      id: user.id,
      full_name: String(metadata.full_name ?? ''),
      avatar_url: null,
      personal_school_id: schoolId,
    });
    store.put('schools', {
      id: schoolId,
      name: workspaceName,
      is_personal: true,
      logo_url: null,
      deleted_at: null,
      ...stamps,
    });
    store.put('school_memberships', {
      id: newId(),
      school_id: schoolId,
      profile_id: user.id,
      role: 'teacher',
      status: 'active',
      joined_at: now,
      deactivated_at: null,
      ...stamps,
    });
    store.put('school_years', {
      id: newId(),
      school_id: schoolId,
      ...schoolYearAt(manilaDateKey(clock.now())),
      is_active: true,
      deleted_at: null,
      ...stamps,
    });
  });
  return user;
}

export function findUser({ store }: Records, email: string): User | undefined {
  const wanted = email.trim().toLowerCase();
  return store.where('users', (user) => user.email === wanted)[0];
}

/** The school year of a date: from June to March, or on until after a date in the break. */
export function schoolYearAt(today: string) {
  const year = Number(today.slice(0, 4)) - (today.slice(5) < '06' ? 1 : 0);
  const lastDay = `${year + 1}-03-31`;
  return {
    label: `${year}-${year + 1}`,
    start_date: `${year}-06-01`,
    end_date: lastDay > today ? lastDay : addDays(today, 60),
  };
}
