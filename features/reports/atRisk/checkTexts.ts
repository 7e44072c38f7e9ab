import { counted } from '@/domain/counted';
import { relativeTime } from '@/localisation/dateTexts';
import type { RiskFreshness } from '@/records/flags/atRiskFlags';
import { RISK_UNCHECKED_LABEL } from '@/screenkit/academics/riskUncheckedLabel';

// Sentences with numbers and times inside. They are English in every language.

const classCount = (count: number) => counted(count, 'class', 'classes');

const unchecked = ({ neverChecked, classes }: RiskFreshness) =>
  `${classCount(neverChecked)} of your ${classCount(classes)} ${neverChecked === 1 ? 'has' : 'have'} not been checked yet`;

/** When the nightly check last ran; nothing where it never did. */
export function checkLine(freshness: RiskFreshness, now: Date): string | undefined {
  const { lastCheckedAt, neverChecked } = freshness;
  if (lastCheckedAt === null) return undefined;
  const lastRun = `The nightly check last ran ${relativeTime(lastCheckedAt, now.getTime(), 'en')}.`;
  return neverChecked === 0 ? lastRun : `${lastRun} ${unchecked(freshness)}.`;
}

const WHERE_THE_RULES_ARE = 'Review Academic Thresholds in Settings to see the rules it applies.';

/** What it means that nobody is flagged. */
export function noFlagsText(freshness: RiskFreshness, now: Date): { title: string; body: string } {
  const { classes, neverChecked, lastCheckedAt } = freshness;
  if (classes === 0) {
    return {
      title: 'No open flags',
      body: 'There are no classes in this workspace yet, so the nightly check has nothing to review.',
    };
  }
  if (lastCheckedAt === null) {
    return {
      title: RISK_UNCHECKED_LABEL,
      body: 'The nightly check has not reached your classes yet, so an empty list does not mean no one is at risk. Its findings arrive here when your phone syncs.',
    };
  }
  const last = relativeTime(lastCheckedAt, now.getTime(), 'en');
  return {
    title: 'No open flags',
    body:
      neverChecked === 0
        ? `The nightly check found no one at risk in your classes. Last checked ${last}. ${WHERE_THE_RULES_ARE}`
        : `The nightly check found no one at risk in the classes it has reached, last ${last}. ${unchecked(freshness)}, so no flags there does not mean no one is at risk. ${WHERE_THE_RULES_ARE}`,
  };
}
