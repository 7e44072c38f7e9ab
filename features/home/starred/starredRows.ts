import type { SubjectGroupId } from '@/domain/grading/subjectGroups';
import { type StarId, starId } from '@/records/preferences/starredStore';
import type { useStarred } from './useStarred';

export type ShortcutRow = {
  kind: 'class' | 'student';
  key: StarId;
  /** The id of the class or the learner. */
  id: string;
  title: string;
  subtitle?: string;
  subjectGroup?: SubjectGroupId;
  first: boolean;
  last: boolean;
};

type StarredRow = { kind: 'heading'; key: string; label: string; first: boolean } | ShortcutRow;

type Starred = Pick<ReturnType<typeof useStarred>, 'classes' | 'students'>;

/** Classes and learners, each group in a card of its own. Classes alone need no heading. */
export function starredRows({ classes, students }: Starred): StarredRow[] {
  const hasBoth = classes.length > 0 && students.length > 0;
  return [
    ...(hasBoth ? [heading('Classes', true)] : []),
    ...classes.map(({ id, subjectName, sectionLabel, subjectGroup }, place) => ({
      kind: 'class' as const,
      key: starId('class', id),
      id,
      title: subjectName,
      subtitle: sectionLabel,
      subjectGroup,
      first: place === 0,
      last: place === classes.length - 1,
    })),
    ...(students.length > 0 ? [heading('Students', classes.length === 0)] : []),
    ...students.map(({ id, name }, place) => ({
      kind: 'student' as const,
      key: starId('student', id),
      id,
      title: name,
      first: place === 0,
      last: place === students.length - 1,
    })),
  ];
}

const heading = (label: string, first: boolean) =>
  ({ kind: 'heading', key: label, label, first }) as const;
