import { mean } from '@/domain/grading/mean';
import { isPassing } from '@/domain/grading/passingGrade';
import { emptyGradeDistribution, type GradeDistribution, type GradeFigures } from './reportSummary';

function bandOf(grade: number): keyof GradeDistribution {
  if (grade >= 90) return 'high';
  if (grade >= 85) return 'strong';
  return isPassing(grade) ? 'passing' : 'below';
}

/** The grades of one class. */
export function sumGrades(grades: readonly number[]): GradeFigures {
  const gradeDistribution = emptyGradeDistribution();
  for (const grade of grades) gradeDistribution[bandOf(grade)] += 1;
  return {
    gradeAverage: mean(grades),
    graded: grades.length,
    gradeDistribution,
    failing: gradeDistribution.below,
  };
}

/** All classes together. Every class weighs the same, whatever its size. */
export function addGrades(classes: readonly GradeFigures[]): Omit<GradeFigures, 'failing'> {
  const gradeDistribution = emptyGradeDistribution();
  for (const { gradeDistribution: ofClass } of classes) {
    for (const band of Object.keys(ofClass) as (keyof GradeDistribution)[]) {
      gradeDistribution[band] += ofClass[band];
    }
  }
  return {
    gradeAverage: mean(classes.flatMap((each) => each.gradeAverage ?? [])),
    graded: classes.reduce((sum, each) => sum + each.graded, 0),
    gradeDistribution,
  };
}
