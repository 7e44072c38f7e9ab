import { database } from '@/records/database';
import { beginWithRecords } from '@/records/testing/beginWithRecords';
import { createClass } from './createClass';
import type { NamedStructure, NewClassInput } from './newClass';
import { readActiveSchoolYears } from './useActiveSchoolYears';

const deletedAt = new Date();

const NAMED: NamedStructure = {
  kind: 'named',
  subjectName: ' mathematics',
  weightPreset: 'stem',
  subjectGroup: null,
  gradeLevelName: 'Grade 7',
  gradeLevelOrder: 7,
  sectionName: 'SAMPAGUITA ',
};
const INPUT: NewClassInput = {
  schoolYearId: 'year',
  accessMode: 'teacher_managed',
  meetingDays: ['mon', 'wed'],
  startTime: '09:00',
  endTime: '10:00',
  room: ' Room 2 ',
  gradingSystem: 'quarters',
  gradingProfile: null,
  gradeScale: null,
  structure: NAMED,
};
const namedInput = (structure: Partial<NamedStructure>, rest: Partial<NewClassInput> = {}) => ({
  ...INPUT,
  ...rest,
  structure: { ...NAMED, ...structure },
});

beforeEach(async () => {
  await beginWithRecords(async (block) => {
    await block.collection('schools').createAll([
      { id: 'home', name: 'My Workspace', isPersonal: true },
      { id: 'school', name: 'Mabini High' },
      { id: 'left', name: 'Old School' },
    ]);
    await block.collection('school_memberships').createAll([
      { profileId: 'me', schoolId: 'home', status: 'active' },
      { profileId: 'me', schoolId: 'school', status: 'active' },
      { profileId: 'me', schoolId: 'left', status: 'inactive' },
    ]);
    await block.collection('school_years').createAll([
      { id: 'not closed', schoolId: 'home', startDate: '2025-06-16', isActive: true },
      {
        id: 'year',
        schoolId: 'home',
        label: '2026–2027',
        startDate: '2026-06-15',
        isActive: true,
      },
      { id: 'past', schoolId: 'home', isActive: false },
      { id: 'school year', schoolId: 'school', label: '2026–2027', isActive: true },
      { id: 'left year', schoolId: 'left', isActive: true },
    ]);
    await block.collection('grade_levels').createAll([
      { id: 'g7', schoolId: 'home', name: 'Grade 7' },
      { id: 'g9', schoolId: 'home', name: 'Grade 9', deletedAt },
    ]);
    const section = { schoolId: 'home', schoolYearId: 'year', gradeLevelId: 'g7' };
    await block.collection('sections').createAll([
      { ...section, id: 'past sampaguita', schoolYearId: 'past', name: 'Sampaguita' },
      { ...section, id: 'sampaguita', name: 'Sampaguita' },
      { ...section, id: 'deleted rose', name: 'Rose', deletedAt },
      { id: 'school rose', schoolId: 'school', schoolYearId: 'school year', name: 'Rose' },
    ]);
    await block.collection('subjects').createAll([
      { id: 'math', schoolId: 'home', name: 'Mathematics', weightPreset: 'core' },
      { id: 'deleted arts', schoolId: 'home', name: 'Arts', deletedAt },
      { id: 'school math', schoolId: 'school', name: 'Mathematics' },
    ]);
  });
});

async function create(input: NewClassInput) {
  const result = await createClass('me', input);
  if (result.status !== 'created') throw new Error(result.status);
  const created = await database.collection('classes').get(result.classId);
  const section = await created.section.fetch();
  return {
    created,
    section,
    subject: await created.subject.fetch(),
    gradeLevel: await section.gradeLevel.fetch(),
  };
}

test('creates the class in what the school has under the typed names, once', async () => {
  const { created } = await create({ ...INPUT, classId: 'draft' });
  expect(created).toMatchObject({
    id: 'draft',
    schoolId: 'home',
    teacherId: 'me',
    sectionId: 'sampaguita',
    subjectId: 'math',
    meetingDays: 'mon,wed',
    room: 'Room 2',
    gradingSystemRaw: 'quarters',
    isArchived: false,
  });
  expect(created.createdAt.getTime()).toBeGreaterThan(0);
  expect(await createClass('me', { ...INPUT, classId: 'draft' })).toEqual({ status: 'duplicate' });

  await database.write((block) =>
    block.collection('classes').update('draft', { isArchived: true }),
  );
  expect(await createClass('me', INPUT)).toEqual({ status: 'duplicate' });
  await database.write((block) => block.collection('classes').update('draft', { deletedAt }));
  expect(await createClass('me', INPUT)).toMatchObject({ status: 'created' });
});

test('adds the rows that the typed names lack', async () => {
  const { section, subject, gradeLevel } = await create(
    namedInput(
      {
        subjectName: ' Robotics ',
        subjectCode: ' ',
        gradeLevelName: 'Grade 8',
        gradeLevelOrder: 8,
      },
      { gradingSystem: 'terms', gradingProfile: 'legacy_subject', gradeScale: 'adjusted' },
    ),
  );
  expect(subject).toMatchObject({ name: 'Robotics', code: null, weightPreset: 'stem' });
  expect(gradeLevel).toMatchObject({ schoolId: 'home', name: 'Grade 8', levelOrder: 8 });
  // Grade 7 has a Sampaguita already; that of Grade 8 is another one.
  expect(section).toMatchObject({ name: 'SAMPAGUITA', schoolYearId: 'year' });
  expect(section.id).not.toBe('sampaguita');
  const weights = await database.collection('grade_components').fetch();
  expect(weights.map((row) => [row.subjectId, row.component, row.weight])).toEqual([
    [subject.id, 'written_work', 40],
    [subject.id, 'performance_task', 40],
    [subject.id, 'quarterly_assessment', 20],
  ]);
});

test('a class never lands in a deleted grade level, section or subject', async () => {
  const inGrade9 = await create(namedInput({ gradeLevelName: 'Grade 9' }));
  expect(inGrade9.gradeLevel.id).not.toBe('g9');
  const { section, subject } = await create(
    namedInput({ subjectName: 'Arts', sectionName: 'Rose' }),
  );
  expect([section.deletedAt, subject.deletedAt]).toEqual([null, null]);
  expect([section.gradeLevelId, subject.name]).toEqual(['g7', 'Arts']);
});

const chosen = (sectionId: string, subjectId: string) =>
  ({ kind: 'chosen', sectionId, subjectId }) as const;

test.each([
  ['a past school year', { schoolYearId: 'past' }, { status: 'no-school-year' }],
  [
    'typed names in a school that decides itself',
    { schoolYearId: 'school year' },
    { status: 'structure-required', authority: 'administered' },
  ],
  [
    'the structure of a school',
    { schoolYearId: 'school year', structure: chosen('school rose', 'school math') },
    { status: 'created' },
  ],
  ['another year’s section', { structure: chosen('past sampaguita', 'math') }, 'missing'],
  ['another school’s subject', { structure: chosen('sampaguita', 'school math') }, 'missing'],
  ['a deleted subject', { structure: chosen('sampaguita', 'deleted arts') }, 'missing'],
])('answers for %s', async (_case, input, result) => {
  expect(await createClass('me', { ...INPUT, ...input })).toMatchObject(
    result === 'missing' ? { status: 'structure-missing' } : result,
  );
});

test.each<[string, Partial<NewClassInput>, string]>([
  ['a school that was left', { schoolYearId: 'left year' }, 'This school is not available'],
  ['a school-managed class', { accessMode: 'school_managed' }, 'Ask your administrator'],
  ['days without times', { startTime: undefined, endTime: undefined }, 'Add a class time.'],
  ['a blank subject', { structure: { ...NAMED, subjectName: ' ' } }, 'This is required.'],
  ['terms without a profile', { gradingSystem: 'terms' }, 'Choose a term grading profile.'],
])('refuses %s and writes nothing', async (_case, input, message) => {
  const pending = await database.pendingChanges();
  await expect(createClass('me', { ...INPUT, ...input })).rejects.toThrow(message);
  expect(await database.pendingChanges()).toEqual(pending);
});

test('refuses a class for somebody else', async () => {
  await expect(createClass('you', INPUT)).rejects.toThrow('belong to the signed-in teacher');
});

test('offers each joined school once, with its latest active year, and the own workspace last', async () => {
  expect(await readActiveSchoolYears()).toEqual([
    {
      id: 'school year',
      schoolId: 'school',
      schoolName: 'Mabini High',
      label: '2026–2027',
      authority: 'administered',
    },
    {
      id: 'year',
      schoolId: 'home',
      schoolName: 'My Workspace',
      label: '2026–2027',
      authority: 'own-workspace',
    },
  ]);
});
