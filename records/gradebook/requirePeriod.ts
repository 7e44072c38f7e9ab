import type { GradingSystem } from '@/domain/grading/gradingConfig';
import { isValidPeriod } from '@/domain/grading/gradingPeriods';

export function requirePeriod(system: GradingSystem, period: number): void {
  if (isValidPeriod(system, period)) return;
  throw new Error(
    system === 'terms' ? 'Choose a term from 1 to 3.' : 'Choose a quarter from 1 to 4.',
  );
}
