import { useState } from 'react';
import { currentPeriod, isValidPeriod } from '@/domain/grading/gradingPeriods';
import type { StudentDetailModel } from './studentDetail';

/**
 * The quarter or term that shows: the current one, or the last with assessments where that has none.
 * Each class gets this choice once; afterwards the teacher's own holds.
 */
export function useRecordPeriod({
  selectedClass,
  quartersWithWork,
}: Pick<StudentDetailModel, 'selectedClass' | 'quartersWithWork'>) {
  const [wanted, setWanted] = useState<number | null>(null);
  const [settledFor, setSettledFor] = useState<string | null>(null);
  const system = selectedClass?.gradingSystem ?? 'quarters';
  const shown = wanted ?? currentPeriod(system);
  const period = isValidPeriod(system, shown) ? shown : 3;
  const latest = quartersWithWork.at(-1);
  if (selectedClass && selectedClass.id !== settledFor && latest !== undefined) {
    setSettledFor(selectedClass.id);
    if (!quartersWithWork.includes(period)) setWanted(latest);
  }
  return {
    period,
    choosePeriod: (chosen: number) => {
      setWanted(chosen);
      setSettledFor(selectedClass?.id ?? null);
    },
  };
}
