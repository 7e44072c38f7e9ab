import { z } from 'zod';
import {
  GRADE_COMPONENT_LABEL,
  type GradeComponent,
  isGradeComponent,
} from '@/domain/grading/gradeComponents';
import { type GradingSystem, gradingSystemSchema } from '@/domain/grading/gradingConfig';
import { dateKey } from '@/domain/schedule/dateKeys';

export const QUARTERS = [1, 2, 3, 4] as const;

/** A stored grading period; a term class uses only the first three. */
export const quarterSchema = z.int().min(1).max(4);

export const PERIOD_COUNT: Record<GradingSystem, number> = { quarters: 4, terms: 3 };

export type PeriodOption = { value: number; label: string };

export function isValidPeriod(system: unknown, period: unknown): boolean {
  if (system !== 'quarters' && system !== 'terms') {
    return false;
  }
  return Number.isInteger(period) && Number(period) >= 1 && Number(period) <= PERIOD_COUNT[system];
}

export function periodLabel(system: GradingSystem, period: number, short = false): string {
  if (!isValidPeriod(system, period)) {
    throw new RangeError('Invalid grading period.');
  }
  if (system === 'terms') {
    return short ? `T${period}` : `Term ${period}`;
  }
  return short ? `Q${period}` : `Quarter ${period}`;
}

export function periodOptions(system: GradingSystem): PeriodOption[] {
  const count = PERIOD_COUNT[gradingSystemSchema.parse(system)];
  return Array.from({ length: count }, (_, index) => ({
    value: index + 1,
    label: periodLabel(system, index + 1),
  }));
}

export function componentLabel(system: GradingSystem, component: GradeComponent): string {
  gradingSystemSchema.parse(system);
  if (!isGradeComponent(component)) {
    throw new RangeError('Invalid grade component.');
  }
  return system === 'terms' && component === 'quarterly_assessment'
    ? 'Examinations'
    : GRADE_COMPONENT_LABEL[component];
}

/** The quarter of a date by the phone's calendar; the school year opens in June. */
export function currentQuarter(date = new Date()): number {
  const monthsSinceJune = (date.getMonth() + 7) % 12;
  return Math.floor(monthsSinceJune / 3) + 1;
}

/**
 * The quarter or term of a date. By the national calendar the second term begins in the middle of
 * September, and the third after Christmas.
 */
export function currentPeriod(system: GradingSystem, date = new Date()): number {
  if (system === 'quarters') return currentQuarter(date);
  const day = dateKey(date).slice('YYYY-'.length);
  if (day < '06-01') return 3;
  return day < '09-16' ? 1 : 2;
}
