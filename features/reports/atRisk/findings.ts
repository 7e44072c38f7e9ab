import type { FlagCard } from '@/records/flags/atRiskFlags';

export type SeverityFilter = 'all' | 'critical' | 'warning';

export type FindingSearch = { severity: SeverityFilter; search: string };

export const EVERY_FINDING: FindingSearch = { severity: 'all', search: '' };

export function countFindings(flags: readonly FlagCard[]) {
  const critical = flags.filter(({ severity }) => severity === 'critical').length;
  return {
    open: flags.length,
    critical,
    warning: flags.length - critical,
    learners: new Set(flags.map(({ studentId }) => studentId)).size,
  };
}

/** The flags of the severity that hold the searched text in what their cards say. */
export function shownFindings(
  flags: readonly FlagCard[],
  { severity, search }: FindingSearch,
): FlagCard[] {
  const wanted = search.trim().toLocaleLowerCase();
  return flags.filter((flag) => {
    if (severity !== 'all' && flag.severity !== severity) return false;
    const { studentName, classLabel, reason = '', why = '' } = flag;
    const words = [studentName, classLabel, reason, why].join(' ').toLocaleLowerCase();
    return words.includes(wanted);
  });
}
