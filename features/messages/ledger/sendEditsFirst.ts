import { useConnectivityStore } from '@/backend/connectivity/connectivityStore';
import { readHeldChanges } from '@/backend/sync/heldChanges';
import { TIMEOUT, withTimeout } from '@/backend/withTimeout';
import { SYNC_CONTACTS_FIRST } from '@/features/students/contacts/parentContacts';
import { database } from '@/records/database';

const syncInTime = () =>
  withTimeout(useConnectivityStore.getState().sync(), TIMEOUT.request, '').catch(() => undefined);

const hasUnsentContacts = async () => (await database.pendingChanges()).has('parent_contacts');

/**
 * The server writes what it knows to the contacts that it knows. Until it has heard of a corrected number
 * or an opt-out, a learner's record would go to a stranger, or to somebody who wants none: then nothing is
 * sent.
 */
export async function sendEditsFirst(): Promise<void> {
  if ((await database.pendingChanges()).size > 0) await syncInTime();
  // That run may have been under way already when the last contact was edited.
  if (await hasUnsentContacts()) await syncInTime();
  // What the server has refused is set aside, and no longer counts as unsent.
  const isRefused = (await readHeldChanges()).some(({ table }) => table === 'parent_contacts');
  if (isRefused || (await hasUnsentContacts())) throw new Error(SYNC_CONTACTS_FIRST);
}
