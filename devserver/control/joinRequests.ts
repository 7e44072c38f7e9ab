import type { Records } from '../backend';
import { addNotice } from '../messages/accountNotices';

/** Does what a school's administrator does with a request to join. */
export function resolveJoinRequest(records: Records, userId: string, approve: boolean): void {
  const { store, clock, newId } = records;
  const request = store
    .where('join_requests', (row) => row.profile_id === userId && row.status === 'pending')
    .at(-1);
  const school = request && store.find('schools', request.school_id);
  if (!school) throw new Error('This teacher has no open request.');
  const now = clock.iso();
  const details = { school_name: school.name };
  store.write(() => {
    const status = approve ? 'approved' : 'rejected';
    store.put('join_requests', { ...request, status, resolved_at: now });
    addNotice(records, userId, approve ? 'school_joined' : 'join_rejected', details);
    if (!approve) return;
    store.put('school_memberships', {
      id: newId(),
      school_id: school.id,
      profile_id: userId,
      role: 'teacher',
      status: 'active',
      joined_at: now,
      deactivated_at: null,
      created_at: now,
      updated_at: now,
    });
  });
}
