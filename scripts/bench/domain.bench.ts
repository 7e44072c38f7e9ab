/*
 * Measures two pieces of pure calculation: grading a class and previewing a roster for import. The
 * input is generated once, when the module loads, so that the timed runs contain only the
 * calculation. Each run also checks its result, because code that gives up early would look fast.
 */
import { computeClassGrade } from '@/domain/grading/classGrade';
import { GRADE_COMPONENTS } from '@/domain/grading/gradeComponents';
import type { GradingConfig } from '@/domain/grading/gradingConfig';
import type { AssessmentScore } from '@/domain/grading/quarterGrade';
import { WEIGHT_PRESETS } from '@/domain/grading/weightPresets';
import { parseDelimited } from '@/domain/roster/delimitedText';
import { detectColumnMap } from '@/domain/roster/importFields';
import { buildImportPreview } from '@/domain/roster/importPreview';
import type { Benchmark } from './benchmark';

const ROSTER = rosterOf(5000);
const SCORES = scoresOf(60);

export const benchmarks: Benchmark[] = [
  {
    name: 'period grades of 45 learners with 60 assessments',
    run: () => gradeClass(SCORES, 45),
    limit: 50,
  },
  {
    name: 'preview of a CSV roster of 5,000 rows',
    run: () => previewRoster(ROSTER),
    limit: 50,
  },
];

const TERMS: GradingConfig = {
  gradingSystem: 'terms',
  gradingProfile: 'ks23_academic',
  gradeScale: 'adjusted',
};

function gradeClass(scores: readonly AssessmentScore[], learners: number): void {
  for (let learner = 0; learner < learners; learner += 1) {
    // Every learner gets the same scores; the repetition stands for the size of the class.
    const { quarterlyGrade } = computeClassGrade(scores, WEIGHT_PRESETS.core, TERMS);
    if (quarterlyGrade === null) {
      throw new Error('The benchmark must grade complete work.');
    }
  }
}

function scoresOf(count: number): AssessmentScore[] {
  const parts = ['summative_1', 'summative_2', 'term_exam'] as const;
  return Array.from({ length: count }, (_, index) => {
    const component = GRADE_COMPONENTS[index % 3] ?? 'written_work';
    // The component changes with each index, so the part must change with each group of three.
    // Indexes 2, 5 and 8 give groups 0, 1 and 2, one for each part; `index % 3` would pick the
    // same part every time.
    const assessmentPart =
      component === 'quarterly_assessment' ? parts[Math.floor(index / 3) % 3] : null;
    return { component, score: index % 20, maxScore: 20, assessmentPart };
  });
}

function previewRoster(text: string): void {
  const rows = parseDelimited(text);
  const map = detectColumnMap(rows[0] ?? []);
  // With no known LRNs, no row can be turned away as already enrolled.
  const { valid } = buildImportPreview({ rows, map, existingLrns: new Set() });
  // The header is the one row that is not a learner.
  if (valid.length !== rows.length - 1) {
    throw new Error('The benchmark must read every row.');
  }
}

function rosterOf(rows: number): string {
  const header = 'LRN,Last Name,First Name,Middle Name,Suffix,Sex,Birthdate\r\n';
  // Counting up from a number of twelve digits gives each row its own LRN. The quoted name and the
  // empty suffix make the parser handle both forms.
  const lines = Array.from(
    { length: rows },
    (_, index) => `${100000000000 + index},"Dela Cruz",Maria Luisa,Santos,,F,6/5/2011\r\n`,
  );
  return header + lines.join('');
}
