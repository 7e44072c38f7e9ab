import type { AssessmentDomain, AssessmentPart } from '@/domain/grading/assessmentBuckets';
import { assessmentConfigurationProblem } from '@/domain/grading/assessmentRules';
import type { GradeComponent } from '@/domain/grading/gradeComponents';
import { DEFAULT_GRADING_CONFIG, type TermProfile } from '@/domain/grading/gradingConfig';

type Row = [
  profile: TermProfile | null,
  component: GradeComponent,
  part: AssessmentPart | null,
  domain: AssessmentDomain | null,
  problem: string | null,
];

const noPart = 'Only examinations use an examination part.';
const needsDomain = 'Choose an assessment domain for this component.';

test.each<Row>([
  [null, 'written_work', null, null, null],
  [
    null,
    'written_work',
    'term_exam',
    'cognitive',
    'Quarter assessments do not use term examination parts.',
  ],
  [
    null,
    'written_work',
    null,
    'cognitive',
    'Quarter assessments do not use term assessment domains.',
  ],
  [
    'ks4_research_design',
    'quarterly_assessment',
    null,
    null,
    'This component does not apply to the class.',
  ],
  ['ks23_academic', 'quarterly_assessment', 'summative_2', null, null],
  ['ks23_academic', 'quarterly_assessment', null, null, 'Choose the examination part.'],
  [
    'ks23_values',
    'quarterly_assessment',
    null,
    'cognitive',
    'Examinations do not use assessment domains.',
  ],
  ['ks4_field_creative', 'quarterly_assessment', 'term_exam', null, null],
  [
    'ks4_field_creative',
    'quarterly_assessment',
    'summative_1',
    null,
    'This class uses a term examination only.',
  ],
  ['legacy_subject', 'quarterly_assessment', 'summative_1', null, null],
  ['ks23_values', 'written_work', 'term_exam', null, noPart],
  ['ks23_values', 'written_work', null, 'affective', null],
  ['ks23_values', 'written_work', null, 'behavioral', needsDomain],
  ['ks23_values', 'performance_task', null, 'behavioral', null],
  ['ks23_values', 'performance_task', null, null, needsDomain],
  [
    'ks23_academic',
    'written_work',
    null,
    'cognitive',
    'This class does not use assessment domains.',
  ],
])('%s, %s with part %s and domain %s', (profile, component, part, domain, message) => {
  const config = profile
    ? { gradingSystem: 'terms' as const, gradingProfile: profile, gradeScale: 'adjusted' as const }
    : DEFAULT_GRADING_CONFIG;
  const assessment = { component, assessmentPart: part, assessmentDomain: domain };
  expect(assessmentConfigurationProblem(assessment, config)?.message ?? null).toBe(message);
});
