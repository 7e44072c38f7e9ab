import type { GradingSystem } from '@/domain/grading/gradingConfig';
import { CLASS_TABLES } from '@/records/classes/teacherClasses';
import { GRADE_TABLES } from '@/records/gradebook/useGradeBook';
import { useViewedSchoolYear } from '@/records/preferences/academicViewStore';
import { useWorkspaceQuery } from '@/records/workspaces/useWorkspaceQuery';
import { useActiveWorkspaceId } from '@/records/workspaces/workspaceStore';
import { readReports } from './readReports';
import { NO_REPORTS } from './reportSummary';

const REPORT_TABLES = [...new Set([...CLASS_TABLES, ...GRADE_TABLES])];

/** The figures of the teacher's classes in the active workspace. After a failed read the last good ones stay. */
export function useReports(
  teacherId: string | null,
  period: number,
  gradingSystem: GradingSystem = 'quarters',
) {
  const yearId = useViewedSchoolYear(useActiveWorkspaceId());
  const { data, loading, error, retry } = useWorkspaceQuery({
    name: 'reports',
    tables: REPORT_TABLES,
    key: teacherId && [teacherId, yearId, gradingSystem, period].join(':'),
    read: (workspaceId) => readReports(teacherId ?? '', period, workspaceId, gradingSystem, yearId),
    initial: { ...NO_REPORTS, gradingSystem },
    reportErrors: false,
  });
  return { ...data, loading: !teacherId || loading, error, retry };
}
