import { accountDatabaseName, currentDatabaseName, database, openDatabase } from './database';

test('the handle reaches the database that is open, and what was taken from it stays', async () => {
  await database.keyValues.set('place', 'legacy');
  openDatabase('elom_a');
  expect(currentDatabaseName()).toBe('elom_a');
  await database.keyValues.set('place', 'a');
  const { write } = database;
  const subjects = database.collection('subjects');

  openDatabase('elom_b');
  expect(await database.keyValues.get('place')).toBeNull();
  await write((block) => block.collection('subjects').create({ name: 'Filipino' }));
  expect(await subjects.count()).toBe(1);
  expect(await database.collection('subjects').count()).toBe(0);

  openDatabase('');
  expect(await database.keyValues.get('place')).toBe('legacy');
  expect('synchronise' in database).toBe(true);
});

test.each([
  ['0b7C-11-aa', 'elom_0b7C11aa'],
  ['--', 'elom_'],
])('an account’s database is named after the letters and digits of %s', (userId, name) => {
  expect(accountDatabaseName(userId)).toBe(name);
});
