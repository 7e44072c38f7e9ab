import type { RiskReason } from '@/domain/grading/riskFindings';
import type { ThresholdSource, ThresholdValues } from '@/domain/grading/riskThresholds';
import type { IconName } from '@/presentation/Icon';
import { tones } from '@/presentation/tokens/colours';

type Rule = {
  key: keyof ThresholdValues;
  reason: RiskReason;
  title: string;
  icon: IconName;
  shown: (value: number) => string;
  meaning: (value: number) => string;
};

/** The rules of the nightly check, in the order in which they are shown. */
export const RULES: readonly Rule[] = [
  {
    key: 'consecutiveAbsences',
    reason: 'consecutive_absences',
    title: 'Consecutive Absences',
    icon: 'absent',
    shown: String,
    meaning: (value) => `A student is flagged after ${value} absences in a row.`,
  },
  {
    key: 'absenceRateAbovePct',
    reason: 'absence_rate',
    title: 'Absence Rate',
    icon: 'attendance',
    shown: (value) => `${value}%`,
    meaning: (value) =>
      `A student is flagged when more than ${value}% of recorded sessions are absences.`,
  },
  {
    key: 'failingGradeBelow',
    reason: 'failing_grade',
    title: 'Failing Grade',
    icon: 'grades',
    shown: String,
    meaning: (value) => `A student is flagged when a computed period grade is below ${value}.`,
  },
];

type SourceLook = { badge: string; detail: string; text: string; bg: string };

export const SOURCES: Record<ThresholdSource, SourceLook> = {
  class: {
    badge: 'Class override',
    detail: 'Set for this class',
    ...tones.brand,
  },
  school: {
    badge: 'School default',
    detail: 'Set by your school',
    ...tones.info,
  },
  system: {
    badge: 'ELOM default',
    detail: 'No school or class rule yet',
    ...tones.quiet,
  },
};
