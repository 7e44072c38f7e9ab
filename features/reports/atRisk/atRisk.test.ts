import type { FlagCard } from '@/records/flags/atRiskFlags';
import { checkLine, noFlagsText } from './checkTexts';
import { countFindings, EVERY_FINDING, shownFindings } from './findings';

const now = new Date(2026, 8, 14, 9);
const lastCheckedAt = now.getTime() - 2 * 3_600_000;

test.each([
  ['no classes', [0, 0, null], 'No open flags', /no classes in this workspace yet/, undefined],
  ['no class checked', [3, 3, null], 'Not checked yet', /has not reached your classes/, undefined],
  [
    'all checked',
    [3, 0, lastCheckedAt],
    'No open flags',
    /no one at risk in your classes\. Last checked 2 hours ago\. Review/,
    'The nightly check last ran 2 hours ago.',
  ],
  [
    'one not checked',
    [3, 1, lastCheckedAt],
    'No open flags',
    /last 2 hours ago\. 1 class of your 3 classes has not been checked yet, so no flags/,
    'The nightly check last ran 2 hours ago. 1 class of your 3 classes has not been checked yet.',
  ],
] as const)(
  'what no flags mean: %s',
  (_case, [classes, neverChecked, checkedAt], title, body, line) => {
    const freshness = { classes, neverChecked, lastCheckedAt: checkedAt };
    expect(noFlagsText(freshness, now)).toEqual({ title, body: expect.stringMatching(body) });
    expect(checkLine(freshness, now)).toBe(line);
  },
);

const flag = (id: string, severity: string, about: Partial<FlagCard>): FlagCard => ({
  id,
  severity,
  reason: 'Absence rate',
  studentId: 'ana',
  classId: 'a',
  studentName: 'Santos, Ana',
  classLabel: 'Mathematics · Rose',
  why: '16.7% of school days absent (threshold: 15%).',
  figures: null,
  flaggedAt: 0,
  ...about,
});

test('findings are counted, filtered by severity and found by what their cards say', () => {
  const flags = [
    flag('1', 'critical', {}),
    flag('2', 'newer', { reason: undefined, why: undefined, classLabel: '' }),
    flag('3', 'warning', { studentId: 'ben', studentName: 'Peña, Ben', reason: 'Failing grade' }),
  ];
  expect(countFindings(flags)).toEqual({ open: 3, critical: 1, warning: 2, learners: 2 });
  const found = (changed: object) =>
    shownFindings(flags, { ...EVERY_FINDING, ...changed })
      .map(({ id }) => id)
      .join();
  expect(found({ search: '  ' })).toBe('1,2,3');
  expect(found({ search: ' SCHOOL days ' })).toBe('1,3');
  expect(found({ search: 'peñA' })).toBe('3');
  expect(found({ search: 'undefined' })).toBe('');
  expect(found({ severity: 'critical', search: 'failing' })).toBe('');
  expect(found({ severity: 'warning' })).toBe('3');
});
