import { useState } from 'react';
import type { GradingSystem } from '@/domain/grading/gradingConfig';
import { currentPeriod, isValidPeriod } from '@/domain/grading/gradingPeriods';
import { readPeriodsWithWork } from '@/features/reports/summary/readReports';
import type { TeacherClassCard } from '@/records/classes/teacherClasses';
import { useLiveQuery } from '@/records/queries/useLiveQuery';
import { type PerformancePeriod, performanceSystem } from './performancePeriods';

type Choice = {
  /** The teacher, workspace and school year that it was made for. */
  scope: string;
  gradingSystem: GradingSystem | null;
  /** The period, once it was chosen by the teacher or for them; until then it is today's. */
  period: number | null;
};

const firstChoice = (scope: string): Choice => ({
  scope,
  gradingSystem: null,
  period: null,
});

const NO_PERIODS: number[] = [];

/**
 * The period that the performance card shows: the latest one with assessments, until the teacher
 * chooses another. That is asked for by itself, before any grade is worked out.
 */
export function usePerformancePeriod(
  scope: string,
  classes: readonly Pick<TeacherClassCard, 'id' | 'gradingSystem'>[] | null,
) {
  const [choice, setChoice] = useState(() => firstChoice(scope));
  const isSettled = choice.period !== null;
  const available = (classes ?? []).map((cls) => cls.gradingSystem);
  const gradingSystem = performanceSystem(choice.gradingSystem, available);
  const classIds = (classes ?? [])
    .filter((cls) => cls.gradingSystem === gradingSystem)
    .map(({ id }) => id);
  const wanted = choice.period ?? currentPeriod(gradingSystem);
  const period = isValidPeriod(gradingSystem, wanted) ? wanted : 3;
  const { data: periods, loading } = useLiveQuery({
    name: 'periods-with-work',
    tables: ['grade_items'],
    key: classes && !isSettled ? [gradingSystem, ...classIds].join(':') : null,
    read: () => readPeriodsWithWork(classIds, gradingSystem),
    initial: NO_PERIODS,
    reportErrors: false,
  });

  const latest = periods.at(-1);
  if (choice.scope !== scope) setChoice(firstChoice(scope));
  else if (!isSettled && latest) setChoice({ ...choice, period: latest });

  return {
    gradingSystem,
    period,
    /** False while another period may take its place. */
    isKnown: choice.scope === scope && (isSettled || (!loading && !latest)),
    choose: (chosen: PerformancePeriod) => setChoice({ scope, ...chosen }),
  };
}
