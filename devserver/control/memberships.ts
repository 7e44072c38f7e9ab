import type { Records } from '../backend';

/** Ends a teacher's memberships of schools or renews them, as their administrators do. */
export function setMemberships({ store, clock }: Records, userId: string, isActive: boolean): void {
  const now = clock.iso();
  for (const membership of store.where('school_memberships', (row) => row.profile_id === userId)) {
    if (store.find('schools', membership.school_id)?.is_personal) continue;
    store.update('school_memberships', membership.id, {
      status: isActive ? 'active' : 'inactive',
      deactivated_at: isActive ? null : now,
      updated_at: now,
    });
  }
}
