import type { RiskReason } from '@/domain/grading/riskFindings';
import type { Details } from '../propertyKinds';

/** The two sides of a flag's evidence, ready to show. */
export type RiskFigures = {
  observed: string;
  /** What the observed value counts. */
  measure: string;
  limitLabel: string;
  limitValue: string;
};

type Evidence = { observed: number; threshold: number };

type ReasonTexts = {
  label: string;
  explain: (evidence: Evidence) => string;
  figures: (evidence: Evidence) => RiskFigures;
};

const REASON_TEXTS: Record<RiskReason, ReasonTexts> = {
  consecutive_absences: {
    label: 'Consecutive absences',
    explain: ({ observed, threshold }) =>
      `${observed} consecutive absences (threshold: ${threshold}).`,
    figures: ({ observed, threshold }) => ({
      observed: `${observed}`,
      measure: 'consecutive absences',
      limitLabel: 'threshold',
      limitValue: `${threshold}`,
    }),
  },
  absence_rate: {
    label: 'Absence rate',
    explain: ({ observed, threshold }) =>
      `${observed}% of school days absent (threshold: ${threshold}%).`,
    figures: ({ observed, threshold }) => ({
      observed: `${observed}%`,
      measure: 'of school days absent',
      limitLabel: 'threshold',
      limitValue: `${threshold}%`,
    }),
  },
  failing_grade: {
    label: 'Failing grade',
    explain: ({ observed, threshold }) => `Average ${observed} (passing: ${threshold}).`,
    figures: ({ observed, threshold }) => ({
      observed: `${observed}`,
      measure: 'average',
      limitLabel: 'passing',
      limitValue: `${threshold}`,
    }),
  },
};

/** A newer server may send reasons that this app doesn't know. */
const textsOf = (reason: string): ReasonTexts | undefined =>
  Object.hasOwn(REASON_TEXTS, reason) ? REASON_TEXTS[reason as RiskReason] : undefined;

function evidenceIn({ observed, threshold }: Details): Evidence | null {
  return Number.isFinite(observed) && Number.isFinite(threshold)
    ? { observed: observed as number, threshold: threshold as number }
    : null;
}

export const reasonLabel = (reason: string) => textsOf(reason)?.label;

/** One sentence with the numbers behind a flag; nothing for a reason that the app doesn't know. */
export function riskExplanation(reason: string, details: Details): string | undefined {
  const evidence = evidenceIn(details);
  if (!evidence) {
    return 'The numbers behind this flag are not on this device yet. Open the report to see them.';
  }
  return textsOf(reason)?.explain(evidence);
}

export function riskFigures(reason: string, details: Details): RiskFigures | null | undefined {
  const evidence = evidenceIn(details);
  return evidence && textsOf(reason)?.figures(evidence);
}
