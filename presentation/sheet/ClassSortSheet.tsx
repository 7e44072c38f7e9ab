import { type SortKeyOption, SortSheet, type SortSheetProps } from './SortSheet';

const DIRECTIONS = {
  subject: { asc: 'A to Z', desc: 'Z to A' },
  section: { asc: 'A to Z', desc: 'Z to A' },
  schedule: { asc: 'Earliest to Latest', desc: 'Latest to Earliest' },
  size: { asc: 'Smallest to Largest', desc: 'Largest to Smallest' },
  // Some teachers have this one stored, though it is no longer offered.
  status: { asc: 'To Record First', desc: 'Recorded First' },
};

type ClassSort = keyof typeof DIRECTIONS;

const KEYS: SortKeyOption<ClassSort>[] = [
  { value: 'subject', label: 'Subject', icon: 'subject' },
  { value: 'section', label: 'Section', icon: 'section' },
  { value: 'schedule', label: 'Schedule', icon: 'schedule' },
  { value: 'size', label: 'Class Size', icon: 'roster' },
];

/** Sorts the list of classes. */
export function ClassSortSheet(props: Omit<SortSheetProps<ClassSort>, 'keys' | 'directionLabels'>) {
  return <SortSheet keys={KEYS} directionLabels={DIRECTIONS} {...props} />;
}
