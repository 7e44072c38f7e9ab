/*
 * Checks that `readRegistry` repairs damaged account records field by field instead of dropping
 * them.
 */
import { secureStore } from '@/platform/secureStore';
import { readRegistry } from './registry';

test('an account stays known whatever is missing or broken beside its id', async () => {
  const known = {
    db: null,
    profile: null,
    sealed: false,
    unsent: null,
    loginEnded: false,
    lastUsedAt: 0,
  };
  // In 'broken' each bad value falls back alone: `db` 7 becomes null, `sealed` 'true' becomes
  // false. The last four entries have no usable id and are left out.
  const stored = [
    { id: 'bare' },
    { id: 'sealed', db: 'elom_1', sealed: true, unsent: 3, lastUsedAt: 5 },
    { id: 'broken', db: 7, profile: 'none', sealed: 'true', unsent: '3', lastUsedAt: null },
    { id: '' },
    { db: 'elom_2' },
    null,
    'bare',
  ];
  // Each key gets this same answer; as it parses as version 1, nothing is built from the older
  // entries.
  jest
    .spyOn(secureStore, 'get')
    .mockResolvedValue(JSON.stringify({ version: 1, accounts: stored }));
  expect(await readRegistry()).toEqual({
    version: 1,
    legacy: null,
    active: null,
    prefsOwner: null,
    accounts: [
      { ...known, id: 'bare' },
      { ...known, id: 'sealed', db: 'elom_1', sealed: true, unsent: 3, lastUsedAt: 5 },
      { ...known, id: 'broken' },
    ],
  });
});
