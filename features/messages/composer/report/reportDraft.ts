import type { GradingSystem } from '@/domain/grading/gradingConfig';
import { periodLabel } from '@/domain/grading/gradingPeriods';
import type { ReportPeriod, ReportRequest } from '@/domain/messages/queueRequests';
import { periodToRead } from '@/features/reports/screen/reportChoice';
import type { ReportClassRow } from '@/features/reports/summary/reportSummary';
import { channelsOf, type Delivery, deliveryProblem } from '../delivery/delivery';
import type { ReportClasses } from './useReportClasses';

export type ReportDraft = {
  kind: ReportPeriod['kind'];
  /** The period; null until the classes tell which has assessments, or the teacher chooses. */
  period: number | null;
  /** The chosen class; null for all classes. */
  classId: string | null;
  attendance: boolean;
  grades: boolean;
  delivery: Delivery;
};

export const newReportDraft = (delivery: Delivery): ReportDraft => ({
  kind: 'quarter',
  period: null,
  classId: null,
  attendance: true,
  grades: true,
  delivery,
});

export const gradingSystemOf = ({ kind }: Pick<ReportDraft, 'kind'>): GradingSystem =>
  kind === 'term' ? 'terms' : 'quarters';

export const kindOf = (system: GradingSystem): ReportDraft['kind'] =>
  system === 'terms' ? 'term' : 'quarter';

export const periodOf = (draft: Pick<ReportDraft, 'kind' | 'period'>): number =>
  periodToRead({ gradingSystem: gradingSystemOf(draft), period: draft.period });

export const periodTextOf = (draft: ReportDraft): string =>
  periodLabel(gradingSystemOf(draft), periodOf(draft));

export const selectedClasses = (
  { classId }: Pick<ReportDraft, 'classId'>,
  classes: readonly ReportClassRow[],
) => classes.filter(({ id }) => classId === null || id === classId);

/**
 * The draft after a read of its classes: a grading system that has some, and the latest period with
 * assessments, as in Reports. The same object where nothing changes.
 */
export function followClasses(draft: ReportDraft, list: ReportClasses): ReportDraft {
  const { loading, availableGradingSystems, quartersWithWork } = list;
  const [offered] = availableGradingSystems;
  if (offered && !availableGradingSystems.includes(gradingSystemOf(draft))) {
    return { ...draft, kind: kindOf(offered), period: null, classId: null };
  }
  const latest = loading ? undefined : quartersWithWork.at(-1);
  return draft.period === null && latest ? { ...draft, period: latest } : draft;
}

/** What of it the teacher would miss: anything but a new report with the app's own settings. */
export const hasChoices = ({ classId, attendance, grades, delivery }: ReportDraft): boolean =>
  classId !== null ||
  !attendance ||
  !grades ||
  !delivery.email ||
  delivery.sms ||
  delivery.time.schedule !== 'now';

/** What each step before the review lacks, in English; null where nothing does. */
export function reportProblems(
  draft: ReportDraft,
  { loading, error, classes }: ReportClasses,
  now: number,
): (string | null)[] {
  const hasClasses = !loading && error === null && selectedClasses(draft, classes).length > 0;
  const missingClasses = loading
    ? 'Loading report classes'
    : 'Choose at least one available class.';
  return [
    hasClasses ? null : missingClasses,
    draft.attendance || draft.grades ? null : 'Select at least one report section.',
    deliveryProblem(draft.delivery, now),
  ];
}

export const reportRequest = (
  draft: ReportDraft,
  classes: readonly ReportClassRow[],
): ReportRequest => ({
  classIds: selectedClasses(draft, classes).map(({ id }) => id),
  period: { kind: draft.kind, value: periodOf(draft) },
  include: { attendance: draft.attendance, grades: draft.grades },
  channels: channelsOf(draft.delivery),
  ...draft.delivery.time,
});
