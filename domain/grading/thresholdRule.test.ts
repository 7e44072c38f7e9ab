/*
 * Runs form input through thresholdRuleSchema and compares the problems, each written as field and
 * message, or the parsed numbers.
 */
import { thresholdRuleSchema } from '@/domain/grading/thresholdRule';
import { problemsOf } from '@/domain/testing/problemsOf';

/**
 * The problem concerns the whole rule, but the schema attaches it to this field.
 */
const nothingSet =
  'consecutiveAbsences: Set at least one threshold. A rule that sets nothing would raise no flags.';

// An empty text counts as not set, but a single space is refused as no number. The text '-1.5'
// breaks two checks and reports both, and problems in two fields are reported together.
test.each([
  [{}, [nothingSet]],
  [{ consecutiveAbsences: '', absenceRatePct: '', failingGradeBelow: '' }, [nothingSet]],
  [
    { consecutiveAbsences: '2.5' },
    ['consecutiveAbsences: Consecutive absences must be a whole number.'],
  ],
  [{ consecutiveAbsences: 'abc' }, ['consecutiveAbsences: Consecutive absences must be a number.']],
  [{ consecutiveAbsences: ' ' }, ['consecutiveAbsences: Consecutive absences must be a number.']],
  [
    { consecutiveAbsences: '-1.5' },
    [
      'consecutiveAbsences: Consecutive absences must be a whole number.',
      'consecutiveAbsences: Consecutive absences must be above 0.',
    ],
  ],
  [
    { absenceRatePct: '120', failingGradeBelow: 0 },
    [
      'absenceRatePct: Absence rate cannot exceed 100%.',
      'failingGradeBelow: Failing grade must be above 0.',
    ],
  ],
])('%j', (form, problems) => {
  expect(problemsOf(thresholdRuleSchema, form)).toEqual(problems);
});

// The empty rate is simply left unset. A failing grade may have decimals, unlike the count of
// absences.
test('a rule holds its thresholds as numbers', () => {
  const form = { consecutiveAbsences: '4', absenceRatePct: '', failingGradeBelow: 72.5 };
  expect(thresholdRuleSchema.parse(form)).toEqual({
    consecutiveAbsences: 4,
    failingGradeBelow: 72.5,
  });
});
