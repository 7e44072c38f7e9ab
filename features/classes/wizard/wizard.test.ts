import type { SchoolStructure } from '@/records/school/schoolStructure';
import type { ActiveSchoolYearOption } from '../creation/useActiveSchoolYears';
import { classSetup } from './classSetup';
import { gradingSummary } from './gradingSummary';
import { EMPTY_CLASS_DRAFT, hasEntries, type NewClassDraft } from './newClassDraft';
import { newClassInput } from './newClassInput';
import { validateStep } from './validateStep';

const year = { label: '2026–2027' };
const SCHOOLS: ActiveSchoolYearOption[] = [
  { id: 'school', schoolId: 's', schoolName: 'Mabini', authority: 'administered', ...year },
  { id: 'home', schoolId: 'h', schoolName: 'Mine', authority: 'own-workspace', ...year },
];
const STRUCTURE: SchoolStructure = {
  gradeLevels: [
    { id: 'g7', name: 'Grade 7', levelOrder: 7 },
    { id: 'g8', name: 'Grade 8', levelOrder: 8 },
  ],
  sections: [{ id: 'rose', name: 'Rose', gradeLevelId: 'g8' }],
  subjects: [
    { id: 'arts', name: 'Arts', code: 'ART', weightPreset: 'applied', subjectGroup: 'shs_core' },
  ],
};

function check(step: number, entries: Partial<NewClassDraft>, schoolsLoading = false) {
  const draft = { ...EMPTY_CLASS_DRAFT, ...entries };
  const setup = classSetup(draft, SCHOOLS, STRUCTURE);
  return validateStep(step, { draft, setup, schoolsLoading });
}

const home = { schoolYearId: 'home' };
const school = { schoolYearId: 'school' };
const NEEDS_WEIGHTS = { weightPreset: 'Choose the grade weights for this subject.' };
const terms = { ...home, gradingSystem: 'terms' } as const;

test.each<[string, number, Partial<NewClassDraft>, object]>([
  [
    'a blank subject',
    0,
    { ...home, subjectName: ' ' },
    { subjectName: 'Enter the subject’s name.' },
  ],
  ['no chosen subject', 0, { ...school, subjectName: 'Arts' }, { subjectId: 'Choose a subject.' }],
  [
    'neither level nor section',
    1,
    home,
    { gradeLevel: 'Choose a grade level.', sectionName: 'Enter the section’s name.' },
  ],
  ['no chosen section', 1, { ...school, gradeLevelId: 'g8' }, { sectionId: 'Choose a section.' }],
  ['no weights of a new subject', 2, { ...home, subjectName: 'Music' }, NEEDS_WEIGHTS],
  ['weights of a subject that exists', 2, { ...home, subjectName: 'arts ' }, {}],
  ['weights that the school sets', 2, school, {}],
  ['no profile', 2, terms, { gradingProfile: 'Choose the grading profile for this class.' }],
  ['a profile with its own weights', 2, { ...terms, gradingProfile: 'ks23_values' }, {}],
  ['a new subject in transition', 2, { ...terms, gradingProfile: 'legacy_subject' }, NEEDS_WEIGHTS],
  [
    'days without times',
    3,
    { meetingDays: ['mon'] },
    { startTime: 'Choose when the class starts.', endTime: 'Choose when the class ends.' },
  ],
  [
    'days with a start only',
    3,
    { meetingDays: ['mon'], startTime: '09:00' },
    { startTime: 'Add a class time.', endTime: 'Choose when the class ends.' },
  ],
  [
    'times without days',
    3,
    { startTime: '09:00', endTime: '10:00' },
    { meetingDays: 'Choose the days the class meets.' },
  ],
])('tells of %s', (_case, step, entries, errors) => {
  expect(check(step, entries)).toEqual(errors);
});

test('tells whether schools may still come', () => {
  expect(check(0, {}, true).schoolYearId).toMatch('still loading');
  expect(check(0, {}).schoolYearId).toMatch('Sync first');
  expect(check(0, { schoolYearId: 'ended' }).schoolYearId).toMatch('Sync first');
});

test('only entries of the teacher are worth a question', () => {
  expect(hasEntries({ ...EMPTY_CLASS_DRAFT, ...home })).toBe(false);
  expect(hasEntries({ ...EMPTY_CLASS_DRAFT, meetingDays: ['mon'] })).toBe(true);
  expect(hasEntries({ ...EMPTY_CLASS_DRAFT, gradingSystem: 'terms' })).toBe(true);
});

test('a school offers the grade levels that have sections, and the sections of the chosen one', () => {
  const draft = { ...EMPTY_CLASS_DRAFT, ...school };
  const setup = classSetup(draft, SCHOOLS, STRUCTURE);
  expect(setup).toMatchObject({ isNamed: false, gradeLevels: [{ id: 'g8' }], sections: [] });
  const { sections } = classSetup({ ...draft, gradeLevelId: 'g8' }, SCHOOLS, STRUCTURE);
  expect(sections).toHaveLength(1);
});

test.each([
  ['8', 'mathematics ', 'stem'],
  ['11', 'Mathematics', null],
  ['8', 'Robotics', null],
] as const)('in grade %s, suggests for %s: %s', (gradeLevel, subjectName, preset) => {
  const draft = { ...EMPTY_CLASS_DRAFT, ...home, gradeLevel, subjectName };
  expect(classSetup(draft, SCHOOLS, STRUCTURE).suggestedPreset).toBe(preset);
});

const weights = { written_work: 20, performance_task: 60, quarterly_assessment: 20 };
const asIs = (text: string) => text;

test.each<[string, Partial<NewClassDraft>, string, string]>([
  [
    'a new subject',
    { ...home, subjectName: 'Music', weightPreset: 'core' },
    'Core',
    'Written 30 · Performance 50 · Assessment 20 · Languages, AP & EsP',
  ],
  [
    'a subject that exists, whatever weights were chosen before',
    { ...home, subjectName: 'arts', weightPreset: 'core' },
    'The subject’s own weights',
    'Written 20 · Performance 60 · Assessment 20 · Core Subjects',
  ],
  [
    'a term profile',
    { ...terms, subjectName: 'Music', gradingProfile: 'ks23_values', gradeScale: 'raw' },
    'Values Education',
    'Three terms · Direct grade · Languages, AP & EsP',
  ],
  ['nothing chosen', home, 'Not chosen', 'Languages, AP & EsP'],
])('reviews the grading of %s', (_case, entries, value, detail) => {
  const draft = { ...EMPTY_CLASS_DRAFT, ...entries };
  const setup = classSetup(draft, SCHOOLS, STRUCTURE);
  expect(gradingSummary(draft, setup, weights, asIs)).toEqual({ value, detail });
});

test('sends a profile and a scale with terms alone', () => {
  const draft: NewClassDraft = {
    ...EMPTY_CLASS_DRAFT,
    ...terms,
    subjectName: 'Music',
    subjectCode: ' ',
    gradeLevel: '8',
    gradingProfile: 'ks23_values',
  };
  const input = (entries: Partial<NewClassDraft>) => {
    const changed = { ...draft, ...entries };
    return newClassInput('id', 'home', changed, {}, classSetup(changed, SCHOOLS, STRUCTURE));
  };
  expect(input({})).toMatchObject({ gradingProfile: 'ks23_values', gradeScale: 'adjusted' });
  expect(input({ gradingSystem: 'quarters' })).toMatchObject({
    gradingProfile: null,
    gradeScale: null,
    structure: {
      subjectCode: undefined,
      weightPreset: 'core',
      subjectGroup: 'g1_10_languages',
      gradeLevelName: 'Grade 8',
      gradeLevelOrder: 8,
    },
  });
  expect(input({ subjectName: 'Science' }).structure).toMatchObject({ weightPreset: 'stem' });
  // They were tapped for another subject, before the class went over to terms.
  const renamed = { subjectName: 'English', weightPreset: 'stem' } as const;
  expect(input(renamed).structure).toMatchObject({
    weightPreset: 'core',
    subjectGroup: 'g1_10_languages',
  });
  expect(input({ ...renamed, gradingProfile: 'legacy_subject' }).structure).toMatchObject({
    weightPreset: 'stem',
  });
});
