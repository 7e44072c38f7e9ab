import { useWorkspaceQuery } from '@/records/workspaces/useWorkspaceQuery';
import { readStudentDetail } from './readStudentDetail';
import { NO_STUDENT, type StudentDetailModel } from './studentDetail';

const TABLES = [
  'students',
  'enrollments',
  'classes',
  'subjects',
  'sections',
  'grade_levels',
  'school_years',
  'attendance',
  'grade_components',
  'school_memberships',
  'grade_items',
  'grade_scores',
  'at_risk_flags',
] as const;

/** A learner of the active workspace, with the record in the wanted class or else the first one. */
export function useStudentDetail(
  studentId: string | null,
  classId: string | null,
): StudentDetailModel & { loading: boolean } {
  const { data, loading } = useWorkspaceQuery({
    name: 'student-detail',
    tables: TABLES,
    key: studentId && `${studentId}:${classId ?? 'auto'}`,
    read: (workspaceId) => readStudentDetail(studentId ?? '', classId, workspaceId),
    initial: NO_STUDENT,
  });
  return { ...data, loading };
}
