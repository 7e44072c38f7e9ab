import type { ClassRosterEntry } from '../detail/classDetailModel';

export type LearnerFilter = 'all' | 'flagged';

/** Names are found with and without their accents. */
const fold = (text: string) =>
  text
    .normalize('NFD')
    .replace(/[\u0300-\u036f]/g, '')
    .toLowerCase()
    .trim();

export function findLearners(
  roster: readonly ClassRosterEntry[],
  search: string,
  filter: LearnerFilter,
): ClassRosterEntry[] {
  const query = fold(search);
  const digits = query.replace(/\D/g, '');
  return roster.filter(
    ({ name, lrn, flag }) =>
      (filter === 'all' || flag !== null) &&
      (fold(name).includes(query) || (digits !== '' && lrn.includes(digits))),
  );
}
