import { counted } from '@/domain/counted';
import { formatLRN } from '@/domain/people/lrn';
import type { Presentation } from '@/presentation/usePresentation';
import type { StudentListEntry } from './readStudentList';

/** A section as cards show it. */
export const sectionLine = (label: string) => label.replace(' – ', ' · ');

/** The learner's section in the chosen class, if they are in it. */
export const chosenSection = ({ classes }: StudentListEntry, classId: string | null) =>
  classes.find(({ id }) => id === classId)?.sectionLabel;

/** What the screen reader says of a learner's card. */
export function accessibleName(
  student: StudentListEntry,
  areLrnsHidden: boolean,
  classId: string | null,
  { text, format, noun, spoken }: Presentation,
): string {
  const { fullName, lrn, classes, sections, openFlags, critical } = student;
  const chosen = chosenSection(student, classId);
  const sectionNames = sections.map(({ label }) => label).join('; ');
  return [
    fullName,
    spoken(`${counted(sections.length, 'section')} in your classes: ${sectionNames}`, sectionNames),
    chosen && spoken(`Showing ${chosen}`, ''),
    areLrnsHidden ? text('LRN hidden') : format('LRN {0}', [formatLRN(lrn)]),
    `${classes.length} ${noun(classes.length, 'class', 'classes')}`,
    openFlags > 0 &&
      `${openFlags} ${noun(openFlags, 'open flag')}${critical ? `, ${text('critical')}` : ''}`,
    text('Open student'),
  ]
    .filter(Boolean)
    .join('. ');
}
