import { starId } from '@/records/preferences/starredStore';
import { StarButton } from '@/screenkit/stars/StarButton';

type StudentStarButtonProps = { studentId: string; studentName: string };

export function StudentStarButton({ studentId, studentName }: StudentStarButtonProps) {
  return <StarButton id={starId('student', studentId)} name={studentName} />;
}
