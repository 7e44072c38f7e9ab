import { componentBuckets } from './assessmentBuckets';
import { type AssessmentPlace, assessmentLabel } from './assessmentLabel';
import type { GradeComponent } from './gradeComponents';
import type { GradingSystem, TermProfile } from './gradingConfig';
import { componentLabel } from './gradingPeriods';

/**
 * What a learner's component without a percentage waits for, each in the English words of an
 * assessment: the examinations or domains of a term without a score, or else the component as a whole.
 */
export function neededWork(
  component: GradeComponent,
  system: GradingSystem,
  profile: TermProfile | null,
  scored: readonly (AssessmentPlace & { component: GradeComponent })[],
): string[][] {
  const name = componentLabel(system, component);
  const ofComponent = scored.filter((item) => item.component === component);
  if (!profile || ofComponent.length === 0) return [[name]];
  const needed = componentBuckets(component, profile)
    .flatMap(
      ({ part, domain }) =>
        assessmentLabel({ assessmentPart: part, assessmentDomain: domain }) ?? [],
    )
    .filter((label) => !ofComponent.some((item) => assessmentLabel(item) === label));
  return needed.length > 0 ? needed.map((label) => [name, label]) : [[name]];
}
