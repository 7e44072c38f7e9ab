import type { AssessmentDomain, AssessmentPart } from './assessmentBuckets';

const PART_LABELS: Record<AssessmentPart, string> = {
  summative_1: 'Summative Assessment 1',
  summative_2: 'Summative Assessment 2',
  term_exam: 'Term Examination',
};

const DOMAIN_LABELS: Record<AssessmentDomain, string> = {
  cognitive: 'Cognitive',
  affective: 'Affective',
  behavioral: 'Behavioral',
};

const LABELS = new Map<unknown, string>(Object.entries({ ...PART_LABELS, ...DOMAIN_LABELS }));

export type AssessmentPlace = { assessmentPart?: string | null; assessmentDomain?: string | null };

/** What an assessment counts as within its component, in English; null where that says nothing more. */
export const assessmentLabel = ({
  assessmentPart,
  assessmentDomain,
}: AssessmentPlace): string | null =>
  LABELS.get(assessmentPart) ?? LABELS.get(assessmentDomain) ?? null;
