import type { TeacherClasses } from '@/records/classes/teacherClasses';

/** The id of the school year whose classes are shown, which are told its label alone. */
export const viewedYearId = ({
  schoolYears,
  schoolYearLabel,
}: Pick<TeacherClasses, 'schoolYears' | 'schoolYearLabel'>): string | null =>
  schoolYears.find(({ label }) => label === schoolYearLabel)?.id ?? null;
