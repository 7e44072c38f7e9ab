import { database } from '@/records/database';
import {
  clearSearchHistory,
  stopSearchHistoryPersistence,
  useSearchHistory,
} from './searchHistoryStore';
import { matchesSearch, normalizeSearch } from './searchRules';

const history = useSearchHistory.getState;
const queries = (workspace: string) =>
  (history().scopes.get(workspace) ?? []).map(({ query }) => query);
const KEY = 'elom_recent_searches_v1';

beforeEach(async () => {
  await clearSearchHistory();
  await history().hydrate('teacher');
});

const writesSettled = () => new Promise<void>((resolve) => setTimeout(resolve, 20));

test('remembers five searches of a workspace, each once, and sixteen workspaces', async () => {
  for (const query of ['one', 'two', 'three', 'four', 'five', 'TWO', 'six']) {
    history().remember('teacher', 'w', query, 'All');
  }
  expect(queries('w')).toEqual(['six', 'TWO', 'five', 'four', 'three']);

  for (let index = 1; index <= 16; index += 1) {
    history().remember('teacher', `other ${index}`, '  much   space ', 'Classes');
  }
  expect(queries('w')).toEqual([]);
  expect(queries('other 1')).toEqual(['much space']);

  await writesSettled();
  await history().hydrate('somebody');
  expect(history()).toMatchObject({ ready: true, scopes: new Map() });
  await history().hydrate('teacher');
  expect(queries('other 16')).toEqual(['much space']);
});

test.each([
  ['of another account', () => history().remember('somebody', 'w', 'math', 'All')],
  ['without letters', () => history().remember('teacher', 'w', ' – ', 'All')],
  ['that is too long', () => history().remember('teacher', 'w', 'x'.repeat(161), 'All')],
])('forgets a search %s', (_case, remember) => {
  remember();
  expect(history().scopes.size).toBe(0);
});

test('removes one search, and a whole workspace', () => {
  history().remember('teacher', 'w', 'math', 'All');
  history().remember('teacher', 'w', 'science', 'All');
  history().remove('teacher', 'w', { query: 'Math', filter: 'Classes' });
  expect(queries('w')).toEqual(['science']);
  history().clearScope('teacher', 'w');
  expect(history().scopes.has('w')).toBe(false);
});

test('an unreadable history counts as none, and a stopped write never happens', async () => {
  const scopes = { w: [{ query: 'math', filter: 'Everything' }] };
  await clearSearchHistory();
  await database.keyValues.set(KEY, { owner: 'teacher', scopes });
  await history().hydrate('teacher');
  expect(history()).toMatchObject({ ready: true, scopes: new Map() });

  history().remember('teacher', 'w', 'first', 'All');
  history().remember('teacher', 'w', 'second', 'All');
  await stopSearchHistoryPersistence();
  expect(JSON.stringify(await database.keyValues.get(KEY))).not.toContain('second');
});

test('compares texts without accents, case and punctuation, and grades as one word', () => {
  expect(normalizeSearch('Café')).toBe(normalizeSearch('CAFE'));
  expect(normalizeSearch('Grade 7 – Sampaguita')).toBe('grade7 sampaguita');
  expect(normalizeSearch('G-07')).toBe('grade7');
  expect(normalizeSearch('grade 123')).toBe('grade 123');
});

test.each([
  ['g1', { terms: 'grade12 rosal' }, false],
  ['grade', { terms: 'grade12 rosal' }, true],
  ['ROS 12', { terms: 'grade12 rosal' }, true],
  ['3456 78-90', { terms: 'ana reyes', lrn: '123456789012' }, true],
  ['3456a', { terms: 'ana reyes', lrn: '123456789012' }, false],
  ['7', { terms: 'grade7 rosal' }, true],
  [' – ', { terms: 'ana' }, false],
])('%p', (query, record, matches) => {
  expect(matchesSearch(record, query)).toBe(matches);
});
