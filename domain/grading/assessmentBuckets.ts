import { z } from 'zod';
import type { GradeComponent } from '@/domain/grading/gradeComponents';
import type { TermProfile } from '@/domain/grading/gradingConfig';

/** The examinations that make up a term's examination component. */
export const ASSESSMENT_PARTS = ['summative_1', 'summative_2', 'term_exam'] as const;

/** What a values class assesses in written work and performance tasks. */
export const ASSESSMENT_DOMAINS = ['cognitive', 'affective', 'behavioral'] as const;

export const assessmentPartSchema = z.enum(ASSESSMENT_PARTS);
export const assessmentDomainSchema = z.enum(ASSESSMENT_DOMAINS);

export type AssessmentPart = (typeof ASSESSMENT_PARTS)[number];
export type AssessmentDomain = (typeof ASSESSMENT_DOMAINS)[number];

export type ComponentBucket = {
  part: AssessmentPart | null;
  domain: AssessmentDomain | null;
  /** The fraction of the component's percentage that the bucket contributes. */
  share: number;
};

const WHOLE_COMPONENT: ComponentBucket[] = [{ part: null, domain: null, share: 1 }];

const TERM_EXAMINATION_ONLY: ComponentBucket[] = [{ part: 'term_exam', domain: null, share: 1 }];

const THREE_EXAMINATIONS: ComponentBucket[] = [
  { part: 'summative_1', domain: null, share: 0.3 },
  { part: 'summative_2', domain: null, share: 0.3 },
  { part: 'term_exam', domain: null, share: 0.4 },
];

const VALUES_WRITTEN_WORK: ComponentBucket[] = [
  { part: null, domain: 'cognitive', share: 0.5 },
  { part: null, domain: 'affective', share: 0.5 },
];

const VALUES_PERFORMANCE: ComponentBucket[] = [
  { part: null, domain: 'cognitive', share: 0.2 },
  { part: null, domain: 'affective', share: 0.2 },
  { part: null, domain: 'behavioral', share: 0.6 },
];

/** The parts of a component in a term class; their shares add up to 1. */
export function componentBuckets(
  component: GradeComponent,
  profile: TermProfile | null,
): readonly ComponentBucket[] {
  if (component === 'quarterly_assessment') {
    return profile === 'ks4_field_creative' ? TERM_EXAMINATION_ONLY : THREE_EXAMINATIONS;
  }
  if (profile === 'ks23_values') {
    return component === 'written_work' ? VALUES_WRITTEN_WORK : VALUES_PERFORMANCE;
  }
  return WHOLE_COMPONENT;
}
