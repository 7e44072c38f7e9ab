import { useState } from 'react';
import { dateKey } from '@/domain/schedule/dateKeys';
import { oneOf } from '@/platform/database/comparisons';
import { readTeacherClasses, type TeacherClassCard } from '@/records/classes/teacherClasses';
import { database } from '@/records/database';
import { useViewedSchoolYear } from '@/records/preferences/academicViewStore';
import { type StarId, useStarredStore } from '@/records/preferences/starredStore';
import { useWorkspaceQuery } from '@/records/workspaces/useWorkspaceQuery';
import { useActiveWorkspaceId } from '@/records/workspaces/workspaceStore';

type StarredStudent = { id: string; name: string };

type Starrable = { classes: TeacherClassCard[]; students: StarredStudent[] };

const NOTHING: Starrable = { classes: [], students: [] };

const idsOf = (kind: 'class' | 'student', stars: readonly StarId[]) =>
  stars.filter((star) => star.startsWith(`${kind}:`)).map((star) => star.slice(kind.length + 1));

/** The entries of some stars, which come oldest first. */
const newestFirst = <Entry extends { id: string }>(ids: string[], entries: readonly Entry[]) =>
  [...ids].reverse().flatMap((id) => entries.find((entry) => entry.id === id) ?? []);

/** The current classes, and those of the starred learners who are in one of them. */
export async function readStarred(
  teacherId: string,
  studentIds: readonly string[],
  workspaceId: string,
  schoolYearId: string | null = null,
): Promise<Starrable> {
  const today = dateKey(new Date());
  const { cards } = await readTeacherClasses(teacherId, today, workspaceId, schoolYearId);
  if (studentIds.length === 0 || cards.length === 0) return { classes: cards, students: [] };
  const enrollments = await database
    .collection('enrollments')
    .where({
      classId: oneOf(cards.map(({ id }) => id)),
      studentId: oneOf(studentIds),
      droppedAt: null,
      deletedAt: null,
    })
    .fetch();
  const students = await database
    .collection('students')
    .where({ id: oneOf(enrollments.map(({ studentId }) => studentId)), deletedAt: null })
    .fetch();
  return {
    classes: cards,
    students: students.map(({ id, displayName }) => ({ id, name: displayName })),
  };
}

/** The shortcuts that lead somewhere in the active workspace, what was starred last first. */
export function useStarred(userId: string | null) {
  const stars = useStarredStore((state) => state.ids);
  const starredStudents = idsOf('student', stars);
  // Without its star a learner only leaves the list: nothing has to be read again.
  const [studentIds, setStudentIds] = useState(starredStudents);
  if (starredStudents.some((id) => !studentIds.includes(id))) setStudentIds(starredStudents);
  const isStoreLoading = useStarredStore((state) => state.loading);
  const schoolYearId = useViewedSchoolYear(useActiveWorkspaceId());
  const { data, loading, error, retry, workspace } = useWorkspaceQuery({
    name: 'starred',
    tables: [
      'classes',
      'sections',
      'grade_levels',
      'subjects',
      'school_years',
      'students',
      'enrollments',
    ],
    // Stars of classes need no read: their cards are there anyway.
    key: userId && `${userId}:${schoolYearId}:${studentIds.join()}`,
    read: (workspaceId) => readStarred(userId ?? '', studentIds, workspaceId, schoolYearId),
    initial: NOTHING,
    reportErrors: false,
  });
  const classes = newestFirst(idsOf('class', stars), data.classes);
  const students = newestFirst(starredStudents, data.students);
  return {
    classes,
    students,
    hasClasses: data.classes.length > 0,
    /** Stars of what is elsewhere, or gone. */
    unresolved: stars.length - classes.length - students.length,
    loading: userId === null || isStoreLoading || loading,
    error,
    retry,
    scopeKey: `${userId}:${workspace?.id}:${schoolYearId}`,
  };
}
