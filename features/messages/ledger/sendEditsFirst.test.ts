import { useConnectivityStore } from '@/backend/connectivity/connectivityStore';
import { storeHeldChanges } from '@/backend/sync/heldChanges';
import type { SyncOutcome } from '@/domain/sync/syncOutcome';
import { database } from '@/records/database';
import { sendEditsFirst } from './sendEditsFirst';

const sync = jest.fn<Promise<SyncOutcome>, []>();

const editContact = () =>
  database.write((block) =>
    block
      .collection('parent_contacts')
      .create({ studentId: crypto.randomUUID(), fullName: 'Rosa Dela Cruz' }),
  );
const takeAll = async (): Promise<SyncOutcome> => {
  await database.write((block) => block.reset());
  return { status: 'synced', downloaded: 0, uploaded: 1 };
};

beforeEach(async () => {
  await database.write((block) => block.reset());
  sync.mockReset();
  useConnectivityStore.setState({ sync });
});

test('what was edited during a run goes with the next one, and without edits there is none', async () => {
  await sendEditsFirst();
  expect(sync).not.toHaveBeenCalled();

  await editContact();
  sync.mockResolvedValueOnce({ status: 'synced', downloaded: 0, uploaded: 0 });
  sync.mockImplementationOnce(takeAll);
  await sendEditsFirst();
  expect(sync).toHaveBeenCalledTimes(2);
});

test('a contact that cannot be sent yet keeps the messages back', async () => {
  await editContact();
  sync.mockResolvedValue({ status: 'wifi-only' });
  await expect(sendEditsFirst()).rejects.toThrow('Sync them before sending.');
});

test('a score that cannot be sent yet keeps reports back, and alerts not', async () => {
  await database.write((block) => block.collection('grade_scores').create({ score: 25 }));
  sync.mockResolvedValue({ status: 'wifi-only' });
  await expect(sendEditsFirst({ isReport: true })).rejects.toThrow('Sync them before sending.');
  await sendEditsFirst();
});

const refuse = (table: string) =>
  database.write((block) =>
    storeHeldChanges(block, [
      { table, id: 'refused', ownerId: 'ana', code: 'invalid_record', kind: 'deleted', heldAt: 0 },
    ]),
  );

test('a contact that the server has refused keeps all messages back, a score only reports', async () => {
  await refuse('parent_contacts');
  await expect(sendEditsFirst()).rejects.toThrow('Sync them before sending.');
  await refuse('grade_scores');
  await expect(sendEditsFirst({ isReport: true })).rejects.toThrow('The server refused some');
  await sendEditsFirst();
});
