/*
 * Opens the student editor for the route's class, with no `studentId` passed.
 */
import { useLocalSearchParams } from 'expo-router';
import { StudentEditor } from './editor/StudentEditor';

export function NewStudent() {
  const { classId } = useLocalSearchParams<{ classId: string }>();
  return <StudentEditor classId={classId} />;
}
