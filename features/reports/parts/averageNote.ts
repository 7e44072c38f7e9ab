/*
 * Picks one sentence for the grade average of a scope, by checks whose order matters. The first
 * match returns, so each later check can count on the earlier ones having failed.
 */
import type { Presentation } from '@/presentation/usePresentation';
import type { ReportScope } from './reportScope';

/** Says what the shown grade average is made of. */
export function averageNote(scope: ReportScope, { text, format }: Presentation): string {
  const { gradeAverage, graded, averagedClasses, classCount } = scope;
  if (gradeAverage === null) {
    return text('No grade average yet. Missing scores are not counted as zero.');
  }
  // Must come before the check for all classes, or one averaged class would read "all 1 class
  // averages".
  if (classCount === 1) {
    return format(
      graded === 1
        ? 'The average of {0} available student grade.'
        : 'The average of {0} available student grades.',
      [graded],
    );
  }
  if (averagedClasses === classCount) {
    return format('The average of all {0} class averages.', [classCount]);
  }
  // Reached only with several classes of which some lack an average, such as 1 of 3.
  if (averagedClasses === 1) {
    return format(
      'The average comes from 1 of {0} classes. The others have no complete grades yet.',
      [classCount],
    );
  }
  return format(
    'The average of {0} of {1} class averages. The others have no complete grades yet.',
    [averagedClasses, classCount],
  );
}
