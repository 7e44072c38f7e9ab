import type { AssessmentDomain, AssessmentPart } from '@/domain/grading/assessmentBuckets';
import type { GradeComponent } from '@/domain/grading/gradeComponents';
import { DEFAULT_GRADING_CONFIG, type GradingConfig } from '@/domain/grading/gradingConfig';
import { NO_WEIGHTS, type StoredWeights } from './componentWeights';

export type GradeBookItem = {
  id: string;
  name: string;
  component: GradeComponent;
  maxScore: number;
  itemDate: string | null;
  assessmentPart: AssessmentPart | null;
  assessmentDomain: AssessmentDomain | null;
  /** How many learners have a score. */
  scored: number;
  rosterSize: number;
  averageScore: number | null;
  highestScore: number | null;
  lowestScore: number | null;
};

export type LearnerComponentGrade = {
  component: GradeComponent;
  weight: number;
  scoredItems: number;
  itemCount: number;
  percentageScore: number | null;
  weightedScore: number | null;
};

export type GradeBookLearner = {
  id: string;
  name: string;
  lrn: string;
  /** Assessments with a score of this learner, of `total`. */
  scored: number;
  total: number;
  /** The grade of the period, in terms too. */
  quarterlyGrade: number | null;
  initialGrade: number | null;
  components: LearnerComponentGrade[];
  missingComponents: GradeComponent[];
  /** What these wait for, each in the English words of an assessment. */
  needed: string[][];
};

export type GradeBookStats = {
  passing: number;
  belowPassing: number;
  incomplete: number;
  highest: number | null;
  lowest: number | null;
};

/** The grades of a class in one grading period. */
export type GradeBook = GradingConfig & {
  weights: StoredWeights;
  missingWeights: GradeComponent[];
  byComponent: Record<GradeComponent, GradeBookItem[]>;
  total: number;
  rosterSize: number;
  /** Scores there are, of `scoreTarget` that there could be. */
  scoredEntries: number;
  scoreTarget: number;
  learners: GradeBookLearner[];
  computedLearners: number;
  classAverage: number | null;
  stats: GradeBookStats;
};

export const EMPTY_GRADE_BOOK: GradeBook = {
  ...DEFAULT_GRADING_CONFIG,
  weights: NO_WEIGHTS.weights,
  missingWeights: [],
  byComponent: { written_work: [], performance_task: [], quarterly_assessment: [] },
  total: 0,
  rosterSize: 0,
  scoredEntries: 0,
  scoreTarget: 0,
  learners: [],
  computedLearners: 0,
  classAverage: null,
  stats: { passing: 0, belowPassing: 0, incomplete: 0, highest: null, lowest: null },
};
