import { PASSING_GRADE } from '@/domain/grading/passingGrade';

export type ThresholdSource = 'class' | 'school' | 'system';

/** The thresholds of one rule; null where it sets none. */
export type ThresholdValues = {
  consecutiveAbsences: number | null;
  absenceRateAbovePct: number | null;
  failingGradeBelow: number | null;
};

export type ResolvedThreshold = { value: number; source: ThresholdSource };

export type ResolvedThresholds = Record<keyof ThresholdValues, ResolvedThreshold>;

export const SYSTEM_THRESHOLDS = {
  failingGradeBelow: PASSING_GRADE,
  consecutiveAbsences: 3,
  absenceRateAbovePct: 15,
} as const;

/** The thresholds of a class: each from its own rule, else from its school's, else the default. */
export function resolveThresholds(
  classRule: ThresholdValues | null | undefined,
  schoolRule: ThresholdValues | null | undefined,
): ResolvedThresholds {
  const resolve = (threshold: keyof ThresholdValues): ResolvedThreshold => {
    const ofClass = classRule?.[threshold];
    if (ofClass != null) {
      return { value: ofClass, source: 'class' };
    }
    const ofSchool = schoolRule?.[threshold];
    return ofSchool != null
      ? { value: ofSchool, source: 'school' }
      : { value: SYSTEM_THRESHOLDS[threshold], source: 'system' };
  };
  return {
    failingGradeBelow: resolve('failingGradeBelow'),
    consecutiveAbsences: resolve('consecutiveAbsences'),
    absenceRateAbovePct: resolve('absenceRateAbovePct'),
  };
}
