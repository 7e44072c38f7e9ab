import { useState } from 'react';
import type { GradingSystem } from '@/domain/grading/gradingConfig';
import type { ReportSummary } from '@/features/reports/summary/reportSummary';
import { useReports } from '@/features/reports/summary/useReports';

export type ReportClasses = Pick<
  ReportSummary,
  'classes' | 'availableGradingSystems' | 'quartersWithWork'
> & {
  /** The classes of this grading system are not known yet. */
  loading: boolean;
  error: string | null;
};

/**
 * The classes whose reports can be sent. Each period's figures are read anew, but the classes stay
 * until the next answer is there.
 */
export function useReportClasses(
  teacherId: string | null,
  period: number,
  gradingSystem: GradingSystem,
): ReportClasses {
  const reports = useReports(teacherId, period, gradingSystem);
  const { loading, error, classes, availableGradingSystems } = reports;
  const [known, setKnown] = useState<typeof reports | null>(null);
  const isRead = !loading && error === null;
  if (isRead && known?.classes !== classes) setKnown(reports);
  if (loading && known?.gradingSystem === gradingSystem) return known;
  const isOther =
    availableGradingSystems.length > 0 && !availableGradingSystems.includes(gradingSystem);
  return { ...reports, loading: loading || isOther };
}
