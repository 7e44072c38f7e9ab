import { starId } from '@/records/preferences/starredStore';
import { StarButton } from '@/screenkit/stars/StarButton';

type ClassStarButtonProps = { classId: string; subjectName: string };

export function ClassStarButton({ classId, subjectName }: ClassStarButtonProps) {
  return <StarButton id={starId('class', classId)} name={subjectName} />;
}
