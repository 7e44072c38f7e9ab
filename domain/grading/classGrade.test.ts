/*
 * Works through class grades from single scores up to the final grade, passing literal data to
 * computeClassGrade and computeClassFinalGrade. Small builders supply weights, configurations and
 * scores, while CORE and termWork are shared by several tests. The configuration picks the route:
 * a quarter class uses the subject weights it is given, a preset term profile replaces them, and
 * legacy_subject checks them before it looks at a score.
 */
import type { AssessmentDomain, AssessmentPart } from '@/domain/grading/assessmentBuckets';
import { computeClassFinalGrade, computeClassGrade } from '@/domain/grading/classGrade';
import type { ComponentWeights, GradeComponent } from '@/domain/grading/gradeComponents';
import {
  type GradeScale,
  type GradingConfig,
  DEFAULT_GRADING_CONFIG as QUARTERS,
  type TermProfile,
} from '@/domain/grading/gradingConfig';
import type { AssessmentScore } from '@/domain/grading/quarterGrade';

const weights = (written: number, performance: number, examinations: number): ComponentWeights => ({
  written_work: written,
  performance_task: performance,
  quarterly_assessment: examinations,
});
/**
 * These add up to 100, so they pass the weight check. Term tests hand them over as well, although
 * a preset profile such as ks23_academic counts 20, 50 and 30 instead.
 */
const CORE = weights(30, 50, 20);

const terms = (
  gradingProfile: TermProfile,
  gradeScale: GradeScale = 'adjusted',
): GradingConfig => ({
  gradingSystem: 'terms',
  gradingProfile,
  gradeScale,
});

const work = (
  component: GradeComponent,
  score: number | null,
  maxScore: number,
  codes: { assessmentPart?: AssessmentPart; assessmentDomain?: AssessmentDomain } = {},
): AssessmentScore => ({ component, score, maxScore, ...codes });
/**
 * Written and performance work can carry a domain, examinations a part. When the code is left out,
 * its key holds undefined, which matches no bucket that asks for a certain code.
 */
const written = (score: number | null, max: number, assessmentDomain?: AssessmentDomain) =>
  work('written_work', score, max, { assessmentDomain });
const performance = (score: number | null, max: number, assessmentDomain?: AssessmentDomain) =>
  work('performance_task', score, max, { assessmentDomain });
const exam = (score: number | null, max: number, assessmentPart?: AssessmentPart) =>
  work('quarterly_assessment', score, max, { assessmentPart });

/**
 * Keep the order: other tests take the three examinations with slice(2). Under ks23_academic the
 * components reach 90%, 80% and 79%, which gives 18 + 40 + 23.7 = 81.7.
 */
const termWork = [
  written(18, 20),
  performance(40, 50),
  exam(8, 10, 'summative_1'),
  exam(9, 10, 'summative_2'),
  exam(35, 50, 'term_exam'),
];

test('a quarter class grades with the weights of its subject', () => {
  const scores = [written(27, 30), performance(40, 50), exam(35, 50)];
  // 90% of 30, 80% of 50 and 70% of 20 make 27 + 40 + 14 = 81, which the quarter scale turns into
  // 88.
  expect(computeClassGrade(scores, CORE, QUARTERS)).toMatchObject({
    initialGrade: 81,
    quarterlyGrade: 88,
  });
});

test.each([
  ['adjusted', 84],
  ['raw', 82],
] as const)('a term class grades with the weights of its profile, %s', (scale, quarterlyGrade) => {
  // Had CORE been used, the initial grade would be 27 + 40 + 15.8 = 82.8, so 81.7 shows that the
  // preset applies. The scale affects only the last step, from initial grade to term grade.
  const grade = computeClassGrade(termWork, CORE, terms('ks23_academic', scale));
  expect(grade).toMatchObject({ missing: [], quarterlyGrade });
  expect(grade.initialGrade).toBeCloseTo(81.7, 9);
  expect(grade.components[2]).toMatchObject({
    weight: 30,
    scoredItems: 3,
    rawTotal: 52,
    possibleTotal: 70,
  });
  // The totals 52 and 70 are for display and would pool to about 74.3%. The percentage instead
  // weighs each examination by its share: 80, 90 and 70 with shares of 0.3, 0.3 and 0.4 give 24 +
  // 27 + 28 = 79.
  expect(grade.components[2]?.percentageScore).toBeCloseTo(79, 9);
});

test('work worth exactly the passing limit passes, whatever its binary fractions add up to', () => {
  const scores = [
    written(17, 30),
    performance(14, 15),
    exam(5, 20, 'summative_1'),
    exam(15, 20, 'summative_2'),
    exam(5, 20, 'term_exam'),
  ];
  // On paper this is 11.33 + 46.67 + 12 = 70, but the binary sum falls a trace short. A plain
  // comparison with 70 would put the learner under the limit, so the grade of 75 depends on a
  // comparison that absorbs the trace.
  expect(computeClassGrade(scores, CORE, terms('ks23_academic'))).toMatchObject({
    initialGrade: 69.99999999999999,
    quarterlyGrade: 75,
  });
});

test('values classes weigh their domains', () => {
  const scores = [
    written(10, 10, 'cognitive'),
    written(5, 10, 'affective'),
    performance(10, 10, 'cognitive'),
    performance(5, 10, 'affective'),
    performance(8, 10, 'behavioral'),
    ...termWork.slice(2),
  ];
  const { components } = computeClassGrade(scores, CORE, terms('ks23_values'));
  // Here 100% and 50% average to 75, the same as pooling 15 of 20 points. The performance tasks
  // tell the two apart: pooling 23 of 30 points would give about 76.7, while the domain shares
  // give 78.
  expect(components[0]?.percentageScore).toBeCloseTo(75, 9);
  expect(components[1]?.percentageScore).toBeCloseTo(78, 9);
});

test.each([
  [
    'one of the three examinations',
    'ks23_academic',
    termWork.filter((entry) => entry.assessmentPart !== 'summative_2'),
    ['quarterly_assessment'],
  ],
  [
    'the affective written work',
    'ks23_values',
    [
      written(9, 10, 'cognitive'),
      written(null, 10, 'affective'),
      ...(['cognitive', 'affective', 'behavioral'] as const).map((of) => performance(9, 10, of)),
      ...termWork.slice(2),
    ],
    ['written_work'],
  ],
  [
    'nothing but the term examination of a creative class',
    'ks4_field_creative',
    [written(9, 10), performance(9, 10), exam(9, 10, 'term_exam')],
    [],
  ],
] as const)('a learner who lacks %s', (_case, profile, scores, missing) => {
  const grade = computeClassGrade(scores, CORE, terms(profile));
  // One empty bucket makes its whole component missing, and a null score leaves a bucket as empty
  // as no entry at all. The creative class still gets a grade because its profile asks for no
  // summative parts.
  expect(grade.missing).toEqual(missing);
  expect(grade.quarterlyGrade === null).toBe(missing.length > 0);
});

test('a component that the class does not have is passed over', () => {
  // The score of 99 out of 10 would be refused in a class with examinations. With a weight of 0 it
  // is skipped before its bounds are checked, and the component adds 0 instead of counting as
  // missing.
  const scores = [written(10, 10), performance(10, 10), exam(99, 10)];
  const grade = computeClassGrade(scores, CORE, terms('ks4_research_design'));
  expect(grade).toMatchObject({ missing: [], initialGrade: 100, quarterlyGrade: 100 });
  expect(grade.components[2]).toEqual({
    component: 'quarterly_assessment',
    weight: 0,
    scoredItems: 0,
    rawTotal: 0,
    possibleTotal: 0,
    percentageScore: null,
    weightedScore: 0,
  });
});

const weightProblem = 'Component weights must be positive and add up to 100.';
const scoreProblem = 'A score must be between zero and its assessment maximum.';
const maximumProblem = 'An assessment maximum must be positive and finite.';

test.each([
  ['subject weights off by 1', QUARTERS, weights(30, 50, 21), [], weightProblem],
  ['a subject weight of 0', QUARTERS, weights(0, 80, 20), [], weightProblem],
  ['bad scores before bad weights', QUARTERS, weights(1, 1, 1), [written(21, 20)], scoreProblem],
  [
    'bad legacy weights before bad scores',
    terms('legacy_subject'),
    weights(30, 40, 20),
    [written(21, 20)],
    weightProblem,
  ],
  ['a negative score', QUARTERS, CORE, [written(-1, 20)], scoreProblem],
  ['a score that is no number', QUARTERS, CORE, [written(Number.NaN, 20)], scoreProblem],
  ['a maximum of 0', QUARTERS, CORE, [written(null, 0)], maximumProblem],
  [
    'an unknown component',
    QUARTERS,
    CORE,
    [work('constructor' as GradeComponent, 1, 2)],
    'Invalid grade component.',
  ],
  [
    'a term part in a quarter class',
    QUARTERS,
    CORE,
    [exam(1, 2, 'term_exam')],
    'Quarter assessments do not use term examination parts.',
  ],
  [
    'totals beyond all numbers',
    terms('ks23_academic'),
    CORE,
    [written(1, Number.MAX_VALUE), written(1, Number.MAX_VALUE)],
    'Assessment totals must be finite.',
  ],
])('%s', (_case, config, subjectWeights, scores, message) => {
  // The order of checks decides the message when two things are wrong. Legacy weights are
  // validated before the scores, quarter weights only after them. For each score the component
  // comes first, then the maximum, then the score, then the part and domain rules. Totals can fail
  // last, since two maxima that are finite by themselves can add up to infinity.
  expect(() => computeClassGrade(scores, subjectWeights, config)).toThrow(new RangeError(message));
});

test.each([weights(30, 50, 20.0005), weights(30, 50, 20.001), weights(33.33, 33.33, 33.34)])(
  'stored weights %j are near enough to 100',
  (subjectWeights) => {
    // The weights may miss 100 by up to 0.001, limit included: 20.001 lands exactly on it. Full
    // marks must still give 100 when the weights add up to slightly more.
    const scores = [written(10, 10), performance(10, 10), exam(10, 10)];
    expect(computeClassGrade(scores, subjectWeights, QUARTERS).quarterlyGrade).toBe(100);
  },
);

test.each([
  [[80, 81, 82, 83], QUARTERS, 82],
  [[80, 81, 82], QUARTERS, null],
  [[80, 81, 82], terms('ks23_academic'), 81],
  [[80, null, 82], terms('ks23_academic'), null],
])('the final grade of %j', (grades, config, final) => {
  // The number of grades must match the system, four for quarters and three for terms, or the
  // result is null. The mean of 80 to 83 is 81.5, which rounds up to 82.
  expect(computeClassFinalGrade(grades, config)).toBe(final);
});

test('a period grade below the scale is refused', () => {
  // The range is checked before the count. Otherwise this single grade would just give null, as an
  // unfinished year does.
  expect(() => computeClassFinalGrade([59], QUARTERS)).toThrow(
    new RangeError('Period grades must be between 60 and 100.'),
  );
});
