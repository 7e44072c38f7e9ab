/*
 * Opens the student editor for the route's class and learner, passing '' without a `studentId`.
 */
import { useLocalSearchParams } from 'expo-router';
import { StudentEditor } from './editor/StudentEditor';

export function EditStudent() {
  const { classId, studentId = '' } = useLocalSearchParams<{
    classId: string;
    studentId?: string;
  }>();
  return <StudentEditor classId={classId} studentId={studentId} />;
}
