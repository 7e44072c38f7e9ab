import { computeClassGrade } from '@/domain/grading/classGrade';
import { GRADE_COMPONENTS } from '@/domain/grading/gradeComponents';
import { DEFAULT_GRADING_CONFIG } from '@/domain/grading/gradingConfig';
import type { Benchmark } from './benchmark';

const LEARNERS = 12 * 45;
const WEIGHTS = { written_work: 30, performance_task: 50, quarterly_assessment: 20 };

const SCORES = Array.from({ length: 15 }, (_, index) => ({
  component: GRADE_COMPONENTS[index % 3] ?? 'written_work',
  score: 10 + index,
  maxScore: 30,
}));

export const benchmarks: Benchmark[] = [
  {
    name: 'period grades of 12 classes with 45 learners and 15 assessments each',
    run: () => {
      for (let i = 0; i < LEARNERS; i++) {
        computeClassGrade(SCORES, WEIGHTS, DEFAULT_GRADING_CONFIG);
      }
    },
  },
];
