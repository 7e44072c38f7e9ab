import type { AssessmentDomain, AssessmentPart } from '@/domain/grading/assessmentBuckets';
import { gradingWeights } from '@/domain/grading/classWeights';
import {
  GRADE_COMPONENTS,
  type GradeComponent,
  isGradeComponent,
} from '@/domain/grading/gradeComponents';
import { type GradeItemInput, gradeItemForClassSchema } from '@/domain/grading/gradeItem';
import type { GradingConfig } from '@/domain/grading/gradingConfig';
import { isValidPeriod } from '@/domain/grading/gradingPeriods';
import { WEIGHT_PRESETS } from '@/domain/grading/weightPresets';
import { errorsByField } from '@/presentation/fields/errorsByField';

/** What the form of an assessment holds. */
export type ItemEntries = {
  name: string;
  /** The total points as typed. */
  points: string;
  /** A date key, or the empty text. */
  date: string;
  component: GradeComponent;
  quarter: number;
  part: AssessmentPart | null;
  domain: AssessmentDomain | null;
};

export type ItemField = keyof GradeItemInput;
export type ItemErrors = Partial<Record<ItemField, string>>;

export const BLANK_ITEM: ItemEntries = {
  name: '',
  points: '',
  date: '',
  component: 'written_work',
  quarter: 1,
  part: null,
  domain: null,
};

export const entriesOf = (item: GradeItemInput): ItemEntries => ({
  name: item.name,
  points: item.maxScore ? String(item.maxScore) : '',
  date: item.itemDate ?? '',
  component: item.component,
  quarter: item.quarter,
  part: item.assessmentPart ?? null,
  domain: item.assessmentDomain ?? null,
});

/** The components that count in a class. */
export function componentsOf(config: GradingConfig): readonly GradeComponent[] {
  if (config.gradingSystem === 'quarters') return GRADE_COMPONENTS;
  const weights = gradingWeights(config, WEIGHT_PRESETS.core);
  return GRADE_COMPONENTS.filter((component) => weights[component] > 0);
}

type Option<Value extends string> = { value: Value; label: string };

const EXAMINATIONS: readonly Option<AssessmentPart>[] = [
  { value: 'summative_1', label: 'Summative Test 1 · 30%' },
  { value: 'summative_2', label: 'Summative Test 2 · 30%' },
  { value: 'term_exam', label: 'Term Examination · 40%' },
];
const ONLY_EXAMINATION: readonly Option<AssessmentPart>[] = [
  { value: 'term_exam', label: 'Term Examination · 100%' },
];

/** The examinations to choose from; null for an assessment that is none, or of a quarter. */
export function examinationsFor({ component }: ItemEntries, config: GradingConfig) {
  if (config.gradingSystem === 'quarters' || component !== 'quarterly_assessment') return null;
  return config.gradingProfile === 'ks4_field_creative' ? ONLY_EXAMINATION : EXAMINATIONS;
}

const DOMAINS: readonly Option<AssessmentDomain>[] = [
  { value: 'cognitive', label: 'Cognitive' },
  { value: 'affective', label: 'Affective' },
  { value: 'behavioral', label: 'Behavioral' },
];

/** The domains to choose from; null where the assessment has none. */
export function domainsFor({ component }: ItemEntries, config: GradingConfig) {
  const hasDomains = config.gradingSystem === 'terms' && config.gradingProfile === 'ks23_values';
  if (!hasDomains || component === 'quarterly_assessment') return null;
  return component === 'performance_task' ? DOMAINS : DOMAINS.slice(0, 2);
}

type Checked = {
  /** The assessment to save; null while something is wrong. */
  item: GradeItemInput | null;
  errors: ItemErrors;
  /** The field of the first rule that is broken. */
  first: ItemField | null;
};

export function checkItem(entries: ItemEntries, config: GradingConfig): Checked {
  const { name, component, quarter, date, part, domain } = entries;
  const isUnpointed = entries.points.trim() === '';
  const checked = gradeItemForClassSchema(config).safeParse({
    name,
    component,
    quarter,
    maxScore: isUnpointed ? 0 : Number(entries.points),
    itemDate: date === '' ? undefined : date,
    assessmentPart: examinationsFor(entries, config) ? part : null,
    assessmentDomain: domainsFor(entries, config) ? domain : null,
  });
  if (checked.success) return { item: checked.data, errors: {}, first: null };
  const errors = errorsByField(checked.error, 'last');
  if (errors.itemDate) errors.itemDate = 'Choose a valid assessment date.';
  if (isUnpointed) errors.maxScore = 'Enter the points available.';
  return { item: null, errors, first: Object.keys(errors)[0] as ItemField };
}

type NewItemParameters = { component?: string; quarter?: string };

/** What the form of a new assessment begins with. */
export function newItem(
  parameters: NewItemParameters,
  config: GradingConfig,
  today: string,
): GradeItemInput {
  const { component } = parameters;
  const quarter = Number(parameters.quarter ?? 1);
  const isOffered = isGradeComponent(component) && componentsOf(config).includes(component);
  return {
    name: '',
    maxScore: 0,
    component: isOffered ? component : 'written_work',
    quarter: isValidPeriod(config.gradingSystem, quarter) ? quarter : 1,
    itemDate: today,
  };
}

/** The fields in which an assessment is to differ from what is stored. */
export function changedFields(item: GradeItemInput, stored: GradeItemInput) {
  const names = Object.keys(stored) as ItemField[];
  const changed = names.filter((name) => (item[name] ?? null) !== (stored[name] ?? null));
  return Object.fromEntries(
    changed.map((name) => [name, item[name] ?? null]),
  ) as Partial<GradeItemInput>;
}

/** The years that the date's wheels offer around a date. */
export function datesAround(dateKey: string): { minDate: string; maxDate: string } {
  const year = Number(dateKey.slice(0, 4));
  const first = Math.max(1000, year - 5);
  const last = Math.min(9999, Math.max(1010, year + 5));
  return { minDate: `${first}-01-01`, maxDate: `${last}-12-31` };
}
