import {
  DEFAULT_GRADING_CONFIG,
  type GradingConfig,
  type TermProfile,
} from '@/domain/grading/gradingConfig';
import {
  BLANK_ITEM,
  changedFields,
  checkItem,
  datesAround,
  domainsFor,
  entriesOf,
  examinationsFor,
  type ItemEntries,
  newItem,
} from './itemEntries';

const QUARTERS = DEFAULT_GRADING_CONFIG;
const terms = (gradingProfile: TermProfile): GradingConfig => ({
  gradingSystem: 'terms',
  gradingProfile,
  gradeScale: 'adjusted',
});

test.each([
  ['the third quarter', { quarter: '3' }, QUARTERS, { quarter: 3 }],
  ['no fourth term', { quarter: '4' }, terms('ks23_academic'), { quarter: 1 }],
  ['no half quarter', { quarter: '2.5' }, QUARTERS, { quarter: 1 }],
  [
    'no examination in a class without one',
    { component: 'quarterly_assessment' },
    terms('ks4_work_immersion'),
    { component: 'written_work' },
  ],
  ['no unknown component', { component: 'toString' }, QUARTERS, { component: 'written_work' }],
])('a new assessment begins with %s', (_case, parameters, config, begins) => {
  expect(newItem(parameters, config, '2026-09-15')).toMatchObject(begins);
});

const quiz: ItemEntries = { ...BLANK_ITEM, name: 'Quiz 1', points: '20' };
const exam: ItemEntries = { ...quiz, component: 'quarterly_assessment' };

test.each<[string, Partial<ItemEntries>, GradingConfig, object]>([
  [
    'nothing was entered',
    { name: '  ', points: ' ' },
    QUARTERS,
    { name: 'Enter an assessment name.', maxScore: 'Enter the points available.' },
  ],
  ['no points', { points: '0' }, QUARTERS, { maxScore: 'Enter a maximum above zero.' }],
  ['points in words', { points: 'ten' }, QUARTERS, { maxScore: 'Enter a number.' }],
  ['no date', { date: '2026-02-30' }, QUARTERS, { itemDate: 'Choose a valid assessment date.' }],
  [
    'an examination of no kind',
    exam,
    terms('ks23_academic'),
    { assessmentPart: 'Choose the examination part.' },
  ],
  [
    'a summative test where there is none',
    { ...exam, part: 'summative_1' },
    terms('ks4_field_creative'),
    { assessmentPart: 'This class uses a term examination only.' },
  ],
  [
    'a written work on behaviour',
    { domain: 'behavioral' },
    terms('ks23_values'),
    { assessmentDomain: 'Choose an assessment domain for this component.' },
  ],
  [
    'a fourth quarter in a class with terms',
    { quarter: 4 },
    terms('ks23_academic'),
    { quarter: 'Choose a valid grading period for this class.' },
  ],
])('refuses %s', (_case, entered, config, errors) => {
  expect(checkItem({ ...quiz, ...entered }, config)).toMatchObject({ item: null, errors });
});

test('what a class doesn’t ask for is not sent, so an assessment of other rules is put right', () => {
  const stored = { ...exam, part: 'summative_1', domain: 'cognitive' } as const;
  const { item } = checkItem(stored, QUARTERS);
  expect(item).toMatchObject({ assessmentPart: null, assessmentDomain: null });
  expect(examinationsFor(exam, terms('ks23_values'))).toHaveLength(3);
  expect(domainsFor(exam, terms('ks23_values'))).toBeNull();
  expect(domainsFor(quiz, terms('ks23_values'))).toHaveLength(2);
});

test('only what differs from the stored assessment is written', () => {
  const stored = newItem({}, QUARTERS, '2026-09-15');
  const read = { ...stored, name: 'Quiz 1', maxScore: 20, assessmentPart: null };
  const { item } = checkItem({ ...entriesOf(read), points: '25.0', date: '' }, QUARTERS);
  expect(item && changedFields(item, read)).toEqual({ maxScore: 25, itemDate: null });
});

test.each([
  ['2026-09-15', '2021-01-01', '2031-12-31'],
  ['1001-01-01', '1000-01-01', '1010-12-31'],
  ['9998-01-01', '9993-01-01', '9999-12-31'],
])('around %s the wheels offer five years', (date, minDate, maxDate) => {
  expect(datesAround(date)).toEqual({ minDate, maxDate });
});
