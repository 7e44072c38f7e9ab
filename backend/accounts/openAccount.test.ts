/*
 * Proves that `unsyncedWork` waits for an open write block before it counts. The storage driver is
 * replaced by one whose reader finds no rows while a transaction is open, so a count taken too
 * early would miss the new subject.
 */
import type { OpenStorage } from '@/platform/database/driver.types';
import { nodeDriver } from '@/platform/database/nodeDriver';
import { database } from '@/records/database';
import { unsyncedWork } from './openAccount';

/** As on the phone, reads don't wait for a write block: they see none of it before its end. */
const mockStorage: OpenStorage = async (name) => {
  const { writer } = await nodeDriver()(name);
  let isWriting = false;
  return {
    writer: {
      ...writer,
      run: async (sql, parameters) => {
        const changes = await writer.run(sql, parameters);
        if (/^(BEGIN|COMMIT)/.test(sql)) isWriting = sql.startsWith('BEGIN');
        return changes;
      },
    },
    reader: { ...writer, all: async (sql, given) => (isWriting ? [] : writer.all(sql, given)) },
  };
};
// Jest lifts this call above the imports. The arrow function looks up `mockStorage` only when
// storage is opened, by which time the constant is set.
jest.mock('@/platform/database/driver', () => ({
  openStorage: (name: string) => mockStorage(name),
}));

test('a save under way counts as unsent work', async () => {
  let finish = () => {};
  const saving = database.write(async (block) => {
    await block.collection('subjects').create({ name: 'Science' });
    await new Promise<void>((resolve) => {
      finish = resolve;
    });
  });
  const counting = unsyncedWork();
  // Leaves a count that doesn't wait enough time to finish wrongly while the block is still open.
  await new Promise((resolve) => setTimeout(resolve, 20));
  finish();
  await saving;
  expect(await counting).toBe(1);
});
