import type { Session } from '@supabase/supabase-js';
import { useSessionStore } from '@/backend/session/sessionStore';
import { database } from '../database';
import { NEVER_CHECKED, readAtRiskFlags } from './atRiskFlags';
import { reasonLabel, riskExplanation, riskFigures } from './riskTexts';

const NOT_HERE =
  'The numbers behind this flag are not on this device yet. Open the report to see them.';

test.each([
  [
    'consecutive_absences',
    { observed: 4, threshold: 3 },
    'Consecutive absences',
    '4 consecutive absences (threshold: 3).',
    ['4', 'consecutive absences', 'threshold', '3'],
  ],
  [
    'absence_rate',
    { observed: 16.7, threshold: 15 },
    'Absence rate',
    '16.7% of school days absent (threshold: 15%).',
    ['16.7%', 'of school days absent', 'threshold', '15%'],
  ],
  [
    'failing_grade',
    { observed: 72, threshold: 75 },
    'Failing grade',
    'Average 72 (passing: 75).',
    ['72', 'average', 'passing', '75'],
  ],
  ['failing_grade', { observed: '4', threshold: 3 }, 'Failing grade', NOT_HERE, null],
  ['absence_rate', { observed: Number.NaN, threshold: 3 }, 'Absence rate', NOT_HERE, null],
  ['from a newer server', { observed: 4, threshold: 3 }, undefined, undefined, undefined],
  ['constructor', {}, undefined, NOT_HERE, null],
])('the texts of %s with %j', (reason, details, label, explanation, figures) => {
  expect(reasonLabel(reason)).toBe(label);
  expect(riskExplanation(reason, details)).toBe(explanation);
  const shown = riskFigures(reason, details);
  expect(shown && Object.values(shown)).toEqual(figures);
});

describe('on the records', () => {
  const yesterday = new Date(Date.now() - 86_400_000);

  beforeEach(async () => {
    useSessionStore.setState({ session: { user: { id: 'me' } } as Session });
    await database.write(async (block) => {
      await block.reset();
      const current = { teacherId: 'me', schoolId: 'home', accessMode: 'teacher_managed' };
      await block.collection('subjects').createAll([{ id: 'math', name: 'Mathematics' }]);
      await block.collection('sections').createAll([{ id: 'rose', name: 'Rose' }]);
      await block.collection('classes').createAll([
        { ...current, id: 'a', subjectId: 'math', sectionId: 'rose' },
        { ...current, id: 'b' },
        { ...current, id: 'c' },
        { ...current, id: 'old', isArchived: true },
      ]);
      const checked = { id: 'a', risk_evaluated_at: yesterday.getTime() };
      await block.collection('classes').updateRows([checked]);
      const ana = { id: 'ana', firstName: 'Ana', lastName: 'Santos' };
      await block.collection('students').createAll([ana, { id: 'ben' }]);
      const enrolled = { enrolledAt: '2026-01-05' };
      await block.collection('enrollments').createAll([
        { ...enrolled, classId: 'a', studentId: 'ana' },
        { ...enrolled, classId: 'a', studentId: 'ben', droppedAt: '2026-01-06' },
        { ...enrolled, classId: 'old', studentId: 'ana' },
      ]);
      const flag = { classId: 'a', studentId: 'ana', details: { observed: 4, threshold: 3 } };
      await block.collection('at_risk_flags').createAll([
        { ...flag, id: 'older', severity: 'warning', reason: 'x', flaggedAt: new Date(5) },
        { ...flag, id: 'newer', severity: 'warning', reason: 'x', flaggedAt: new Date(7) },
        {
          ...flag,
          id: 'critical',
          severity: 'critical',
          reason: 'consecutive_absences',
          flaggedAt: new Date(3),
        },
        { ...flag, id: 'resolved', severity: 'critical', resolvedAt: new Date() },
        { ...flag, id: 'dropped', severity: 'critical', studentId: 'ben' },
        { ...flag, id: 'archived', severity: 'critical', classId: 'old' },
      ]);
    });
  });

  test('open flags of current learners come with the most pressing first', async () => {
    const { flags } = await readAtRiskFlags('me', 'home');
    expect(flags.map(({ id }) => id)).toEqual(['critical', 'newer', 'older']);
    expect(flags[0]).toEqual({
      id: 'critical',
      severity: 'critical',
      reason: 'Consecutive absences',
      studentId: 'ana',
      classId: 'a',
      studentName: 'Santos, Ana',
      classLabel: 'Mathematics · Rose',
      why: '4 consecutive absences (threshold: 3).',
      figures: riskFigures('consecutive_absences', { observed: 4, threshold: 3 }),
      flaggedAt: 3,
    });
  });

  test('a class that the check has not reached is told apart', async () => {
    const { freshness } = await readAtRiskFlags('me', 'home');
    const lastCheckedAt = yesterday.getTime();
    expect(freshness).toEqual({ classes: 3, neverChecked: 2, lastCheckedAt });
    const nothing = { flags: [], freshness: NEVER_CHECKED };
    expect(await readAtRiskFlags('me', 'elsewhere')).toEqual(nothing);
  });
});
