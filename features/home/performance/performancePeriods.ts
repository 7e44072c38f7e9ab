import type { GradingSystem } from '@/domain/grading/gradingConfig';
import { isValidPeriod, periodOptions } from '@/domain/grading/gradingPeriods';

export type PerformancePeriod = { gradingSystem: GradingSystem; period: number };

const SYSTEMS = ['quarters', 'terms'] as const satisfies readonly GradingSystem[];

/** The text that stands for a period among the options. */
export const periodValue = ({ gradingSystem, period }: PerformancePeriod) =>
  `${gradingSystem}:${period}`;

/** All quarters, then all terms. */
export function performancePeriodOptions() {
  return SYSTEMS.flatMap((gradingSystem) =>
    periodOptions(gradingSystem).map(({ value: period, label }) => ({
      value: periodValue({ gradingSystem, period }),
      label,
      separated: gradingSystem === 'terms' && period === 1,
    })),
  );
}

export function parsePerformancePeriod(value: string): PerformancePeriod | null {
  const [, system, digit] = /^(quarters|terms):([1-4])$/.exec(value) ?? [];
  const gradingSystem = SYSTEMS.find((known) => known === system);
  const period = Number(digit);
  return gradingSystem && isValidPeriod(gradingSystem, period) ? { gradingSystem, period } : null;
}

/** The teacher's choice; without one quarters, as far as a class uses them. */
export function performanceSystem(
  chosen: GradingSystem | null,
  available: readonly GradingSystem[],
): GradingSystem {
  if (chosen) return chosen;
  return available.includes('quarters') ? 'quarters' : (available[0] ?? 'quarters');
}
