import { foldText } from '@/domain/people/foldText';
import type { ClassRosterEntry } from '@/records/classes/classDetailModel';

export type LearnerFilter = 'all' | 'flagged';

/** Names are found with and without their accents. */
export function findLearners(
  roster: readonly ClassRosterEntry[],
  search: string,
  filter: LearnerFilter,
): ClassRosterEntry[] {
  const query = foldText(search);
  const digits = query.replace(/\D/g, '');
  return roster.filter(
    ({ name, lrn, flag }) =>
      (filter === 'all' || flag !== null) &&
      (foldText(name).includes(query) || (digits !== '' && lrn.includes(digits))),
  );
}
