import type { GradingSystem } from '@/domain/grading/gradingConfig';
import { currentPeriod, isValidPeriod } from '@/domain/grading/gradingPeriods';
import { classTitle } from '@/records/classes/classTitle';
import type { ReportSummary } from '../summary/reportSummary';

/** What the teacher looks at, as far as it has been chosen. */
export type ReportChoice = {
  gradingSystem: GradingSystem;
  /** The period; null until the summary tells which has work, or the teacher chooses. */
  period: number | null;
  /** The class; null for all. Its label stays while the figures are read anew. */
  schoolClass: { id: string; label: string } | null;
  /** What is known of the school year, also while other figures are read. */
  gradingSystems: readonly GradingSystem[];
  schoolYearLabel: string | null;
};

export const NOTHING_CHOSEN: ReportChoice = {
  gradingSystem: 'quarters',
  period: null,
  schoolClass: null,
  gradingSystems: [],
  schoolYearLabel: null,
};

/** The period whose grades are read: until one is chosen, that of the calendar. */
export function periodToRead(
  { gradingSystem, period }: Pick<ReportChoice, 'gradingSystem' | 'period'>,
  today = new Date(),
): number {
  const wanted = period ?? currentPeriod(gradingSystem, today);
  return isValidPeriod(gradingSystem, wanted) ? wanted : 3;
}

export const isOtherSystem = (
  { gradingSystem }: ReportChoice,
  { availableGradingSystems }: Pick<ReportSummary, 'availableGradingSystems'>,
) => availableGradingSystems.length > 0 && !availableGradingSystems.includes(gradingSystem);

/**
 * The choice after a read: a grading system that has classes, the latest period with assessments,
 * and no class that is gone. The same object where nothing changes.
 */
export function followSummary(choice: ReportChoice, summary: ReportSummary): ReportChoice {
  const { availableGradingSystems, schoolYearLabel, classes, quartersWithWork } = summary;
  const next = { ...choice, schoolYearLabel };
  if (availableGradingSystems.length > 0) next.gradingSystems = availableGradingSystems;
  if (isOtherSystem(choice, summary)) {
    next.gradingSystem = availableGradingSystems[0] ?? choice.gradingSystem;
    next.period = null;
  } else {
    next.period = choice.period ?? quartersWithWork.at(-1) ?? null;
    const chosen = classes.find(({ id }) => id === choice.schoolClass?.id);
    next.schoolClass = chosen ? { id: chosen.id, label: classTitle(chosen) } : null;
  }
  const isSame =
    next.gradingSystem === choice.gradingSystem &&
    next.period === choice.period &&
    next.schoolClass?.id === choice.schoolClass?.id &&
    next.schoolClass?.label === choice.schoolClass?.label &&
    next.schoolYearLabel === choice.schoolYearLabel &&
    next.gradingSystems.join() === choice.gradingSystems.join();
  return isSame ? choice : next;
}
