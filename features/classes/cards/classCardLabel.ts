import type { TeacherClassCard } from '@/records/classes/teacherClasses';

/** What the screen reader says of a class card, in English. */
export function classCardLabel(card: TeacherClassCard): string {
  const students = `${card.size} ${card.size === 1 ? 'student' : 'students'}`;
  const risk = card.openFlags > 0 ? `, ${card.openFlags} at risk` : '';
  return `${card.subjectName}, ${card.sectionLabel}. ${students}${risk}`;
}
