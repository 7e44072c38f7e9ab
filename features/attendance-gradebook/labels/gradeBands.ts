import type { GradingSystem } from '@/domain/grading/gradingConfig';
import { PASSING_GRADE } from '@/domain/grading/passingGrade';
import { color } from '@/presentation/tokens/colours';

export type GradeBand = {
  key: 'outstanding' | 'very' | 'satisfactory' | 'fair' | 'below';
  /** The lowest grade of the band. */
  min: number;
  range: string;
  descriptor: string;
  /** Of bars and dots. */
  fill: string;
  bg: string;
  /** The ink on `bg`. */
  text: string;
};

const BELOW: GradeBand = {
  key: 'below',
  min: Number.NEGATIVE_INFINITY,
  range: 'Below 75',
  descriptor: 'Did Not Meet Expectations',
  fill: color.dangerFill,
  bg: color.dangerBg,
  text: color.dangerText,
};

/** How good a period grade is, best first. */
export const GRADE_BANDS: readonly GradeBand[] = [
  {
    key: 'outstanding',
    min: 90,
    range: '90–100',
    descriptor: 'Outstanding',
    fill: color.successFill,
    bg: color.successBg,
    text: color.successText,
  },
  {
    key: 'very',
    min: 85,
    range: '85–89',
    descriptor: 'Very Satisfactory',
    fill: color.infoFill,
    bg: color.infoBg,
    text: color.infoText,
  },
  {
    key: 'satisfactory',
    min: 80,
    range: '80–84',
    descriptor: 'Satisfactory',
    fill: color.primary,
    bg: color.primarySubtle,
    text: color.textBrand,
  },
  {
    key: 'fair',
    min: PASSING_GRADE,
    range: '75–79',
    descriptor: 'Fairly Satisfactory',
    fill: color.warningFill,
    bg: color.warningBg,
    text: color.warningText,
  },
  BELOW,
];

export const gradeBand = (grade: number): GradeBand =>
  GRADE_BANDS.find(({ min }) => grade >= min) ?? BELOW;

/** In English. Only the quarter system gives its grades names. */
export const bandLabel = ({ descriptor, range }: GradeBand, system: GradingSystem): string =>
  system === 'quarters' ? descriptor : range;
