import { database, openDatabase } from '../database';
import { stopActivityPersistence, useNotificationStore } from './notificationStore';

const inbox = useNotificationStore.getState;
const stored = async () => [
  await database.keyValues.get('elom_activity_read_ids_v1'),
  await database.keyValues.get('elom_activity_hidden_ids_v1'),
];
const writesSettled = () => new Promise<void>((resolve) => setTimeout(resolve, 20));

beforeEach(async () => {
  await stopActivityPersistence();
  await database.write((block) => block.reset());
  await inbox().hydrate();
});

test('keeps what was read and deleted, in the order of the changes', async () => {
  inbox().markRead('notice');
  inbox().markUnread(['notice']);
  inbox().markAllRead(['flag:1', 'notice', 'flag:1']);
  inbox().hide(['message:1', 'message:2']);
  inbox().unhide(['message:1']);
  await writesSettled();
  expect(await stored()).toEqual([['flag:1', 'notice'], ['message:2']]);

  inbox().clear();
  expect(inbox().readIds.size + inbox().hiddenIds.size).toBe(0);
  await inbox().hydrate();
  expect([...inbox().hiddenIds]).toEqual(['message:2']);
});

test('nothing reaches the database of the next account', async () => {
  openDatabase('elom_a');
  inbox().markRead('first');
  await writesSettled();
  inbox().markRead('second');
  inbox().markRead('third');
  const stopped = stopActivityPersistence();
  openDatabase('elom_b');
  await stopped;
  expect(await stored()).toEqual([null, null]);
  inbox().clear();
  inbox().markRead('of b');
  await writesSettled();
  expect(await stored()).toEqual([['of b'], null]);
  openDatabase('elom_a');
  expect((await stored())[0]).toContain('first');
  openDatabase('');
});
