import { dateKey, dateKeyDaysAgo } from '@/domain/schedule/dateKeys';
import { beginWithRecords } from '@/records/testing/beginWithRecords';
import { readStudentList } from './readStudentList';

const own = {
  teacherId: 'me',
  schoolId: 'home',
  schoolYearId: 'now',
  accessMode: 'teacher_managed',
};

beforeEach(async () => {
  await beginWithRecords(async (block) => {
    await block
      .collection('schools')
      .createAll([{ id: 'home', isPersonal: true }, { id: 'school' }]);
    await block
      .collection('school_years')
      .createAll([{ id: 'now', schoolId: 'home', label: '2026–2027', isActive: true }]);
    await block.collection('grade_levels').createAll([{ id: 'g10', name: 'Grade 10' }]);
    await block.collection('sections').createAll([
      { id: 'ruby', name: 'Ruby', gradeLevelId: 'g10' },
      { id: 'emerald', name: 'Emerald', gradeLevelId: 'g10' },
    ]);
    await block.collection('subjects').createAll([
      { id: 'math', name: 'Mathematics' },
      { id: 'arts', name: 'Arts' },
    ]);
    await block.collection('classes').createAll([
      { id: 'math ruby', ...own, subjectId: 'math', sectionId: 'ruby' },
      { id: 'arts ruby', ...own, subjectId: 'arts', sectionId: 'ruby' },
      { id: 'arts emerald', ...own, subjectId: 'arts', sectionId: 'emerald' },
      {
        id: 'given',
        ...own,
        subjectId: 'math',
        sectionId: 'emerald',
        accessMode: 'school_managed',
      },
      { id: 'joined', ...own, schoolId: 'school', schoolYearId: 'other' },
    ]);
    await block.collection('students').createAll([
      {
        id: 'jose',
        lrn: '136728140987',
        firstName: 'José',
        middleName: ' santos',
        lastName: 'Peña',
        suffix: 'Jr.',
      },
      { id: 'ana', lrn: '42', firstName: 'Ana', lastName: 'Cruz', middleName: ' ' },
      { id: 'gone', lrn: '43', firstName: 'Bea', lastName: 'Diaz', deletedAt: new Date() },
      { id: 'dropped', lrn: '44', firstName: 'Carl', lastName: 'Ebro' },
      { id: 'coming', lrn: '45', firstName: 'Dan', lastName: 'Flor' },
    ]);
    const enrolledAt = dateKeyDaysAgo(30);
    const tomorrow = dateKey(new Date(Date.now() + 86_400_000));
    await block.collection('enrollments').createAll([
      { classId: 'math ruby', studentId: 'jose', enrolledAt },
      { classId: 'math ruby', studentId: 'jose', enrolledAt },
      { classId: 'arts ruby', studentId: 'jose', enrolledAt },
      { classId: 'arts emerald', studentId: 'jose', enrolledAt },
      { classId: 'math ruby', studentId: 'ana', enrolledAt: dateKey() },
      { classId: 'math ruby', studentId: 'gone', enrolledAt },
      { classId: 'math ruby', studentId: 'dropped', enrolledAt, droppedAt: dateKey() },
      { classId: 'math ruby', studentId: 'coming', enrolledAt: tomorrow },
      { classId: 'joined', studentId: 'ana', enrolledAt },
    ]);
    await block.collection('at_risk_flags').createAll([
      { classId: 'math ruby', studentId: 'jose', severity: 'warning' },
      { classId: 'arts ruby', studentId: 'jose', severity: 'critical' },
      { classId: 'math ruby', studentId: 'ana', severity: 'critical', resolvedAt: new Date() },
    ]);
  });
});

test('lists today’s learners once, with all their classes, sections and open flags', async () => {
  const { students, classes, addTargets, schoolYearLabel } = await readStudentList(
    'me',
    'home',
    null,
  );
  expect(schoolYearLabel).toBe('2026–2027');
  expect(students.map(({ displayName }) => displayName)).toEqual(['Cruz, Ana', 'Peña Jr., José']);
  expect(students[0]).toMatchObject({ fullName: 'Ana Cruz', openFlags: 0, critical: false });
  expect(students[1]).toMatchObject({
    givenName: 'José S.',
    familyName: 'Peña Jr.',
    classes: [{ id: 'arts emerald' }, { id: 'arts ruby' }, { id: 'math ruby' }],
    sections: [
      { id: 'emerald', label: 'Grade 10 – Emerald' },
      { id: 'ruby', label: 'Grade 10 – Ruby' },
    ],
    openFlags: 2,
    critical: true,
  });
  expect(classes.map(({ id }) => id)).toEqual(['arts emerald', 'arts ruby', 'math ruby']);
  expect(addTargets.map(({ id }) => id)).toEqual(['arts emerald', 'arts ruby', 'math ruby']);
});

test('a joined school’s learners are listed, but the teacher adds none', async () => {
  const { students, addTargets } = await readStudentList('me', 'school', null);
  expect(students.map(({ id }) => id)).toEqual(['ana']);
  expect(addTargets).toEqual([]);
});
