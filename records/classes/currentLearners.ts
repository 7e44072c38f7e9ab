import { oneOf } from '@/platform/database/comparisons';
import { database } from '../database';
import type { Student } from '../models';

/** The learners who are enrolled in a class now, in no order. */
export async function readCurrentLearners(classId: string): Promise<Student[]> {
  const enrollments = await database
    .collection('enrollments')
    .where({ classId, droppedAt: null, deletedAt: null })
    .fetch();
  if (enrollments.length === 0) return [];
  return database
    .collection('students')
    .where({ id: oneOf(enrollments.map(({ studentId }) => studentId)), deletedAt: null })
    .fetch();
}
