import type { GradingSystem } from '@/domain/grading/gradingConfig';
import { PASSING_GRADE } from '@/domain/grading/passingGrade';
import { color, tones } from '@/presentation/tokens/colours';

export type GradeBand = {
  key: 'outstanding' | 'very' | 'satisfactory' | 'fair' | 'below';
  /** The lowest grade of the band. */
  min: number;
  range: string;
  descriptor: string;
  /** The colour of bars and dots. */
  fill: string;
  bg: string;
  /** The colour of texts on `bg`. */
  text: string;
};

const BELOW: GradeBand = {
  key: 'below',
  min: Number.NEGATIVE_INFINITY,
  range: 'Below 75',
  descriptor: 'Did Not Meet Expectations',
  fill: color.dangerFill,
  ...tones.danger,
};

/** How good a period grade is, best first. */
export const GRADE_BANDS: readonly GradeBand[] = [
  {
    key: 'outstanding',
    min: 90,
    range: '90–100',
    descriptor: 'Outstanding',
    fill: color.successFill,
    ...tones.success,
  },
  {
    key: 'very',
    min: 85,
    range: '85–89',
    descriptor: 'Very Satisfactory',
    fill: color.infoFill,
    ...tones.info,
  },
  {
    key: 'satisfactory',
    min: 80,
    range: '80–84',
    descriptor: 'Satisfactory',
    fill: color.primary,
    ...tones.brand,
  },
  {
    key: 'fair',
    min: PASSING_GRADE,
    range: '75–79',
    descriptor: 'Fairly Satisfactory',
    fill: color.warningFill,
    ...tones.warning,
  },
  BELOW,
];

export const gradeBand = (grade: number): GradeBand =>
  GRADE_BANDS.find(({ min }) => grade >= min) ?? BELOW;

/** The English name of a band. Only the quarter system gives its grades names. */
export const bandLabel = ({ descriptor, range }: GradeBand, system: GradingSystem): string =>
  system === 'quarters' ? descriptor : range;
