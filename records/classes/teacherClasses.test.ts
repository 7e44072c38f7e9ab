import { act, renderHook, waitFor } from '@testing-library/react-native';
import { useConnectivityStore } from '@/backend/connectivity/connectivityStore';
import { beginWithRecords } from '@/records/testing/beginWithRecords';
import { database } from '../database';
import { useAcademicViewStore } from '../preferences/academicViewStore';
import { useWorkspaceStore } from '../workspaces/workspaceStore';
import { NO_CLASSES, readTeacherClasses } from './teacherClasses';
import { useTeacherClasses } from './useTeacherClasses';

const DAY = '2026-09-14';
const deletedAt = new Date();
const current = { teacherId: 'me', schoolId: 'home', schoolYearId: 'this year' };

beforeEach(async () => {
  await beginWithRecords(async (block) => {
    await block.collection('school_years').createAll([
      { id: 'last year', schoolId: 'home', label: '2025–2026', startDate: '2025-06-16' },
      {
        id: 'this year',
        schoolId: 'home',
        label: '2026–2027',
        startDate: '2026-06-15',
        endDate: '2027-03-31',
        isActive: true,
      },
    ]);
    await block.collection('grade_levels').createAll([{ id: 'g7', name: 'Grade 7' }]);
    await block.collection('sections').createAll([
      { id: 'rose', name: 'Rose', gradeLevelId: 'g7' },
      { id: 'ilang', name: 'Ilang-ilang', gradeLevelId: 'g7', deletedAt },
      { id: 'club', name: 'Chess Club', gradeLevelId: 'gone' },
    ]);
    await block.collection('subjects').createAll([
      { id: 'math', name: 'Mathematics', code: 'MATH', weightPreset: 'stem' },
      { id: 'arts', name: 'Arts', weightPreset: 'core' },
    ]);
    await block.collection('classes').createAll(
      [
        { id: 'math rose', ...current, subjectId: 'math', sectionId: 'rose' },
        { id: 'math ilang', ...current, subjectId: 'math', sectionId: 'ilang' },
        { id: 'arts club', ...current, subjectId: 'arts', sectionId: 'club' },
        { id: 'unknown', ...current, subjectId: 'gone', sectionId: 'gone' },
        { id: 'old', ...current, subjectId: 'arts', schoolYearId: 'last year' },
        { id: 'archived', ...current, isArchived: true },
        { id: 'elsewhere', ...current, schoolId: 'left', accessMode: 'school_managed' },
        { id: 'colleague’s', ...current, teacherId: 'other' },
      ].map((each) => ({ accessMode: 'teacher_managed', ...each })),
    );
    await block
      .collection('students')
      .createAll([{ id: 'ana' }, { id: 'ben' }, { id: 'carla' }, { id: 'deleted', deletedAt }]);
    const roster = { classId: 'math rose', enrolledAt: '2026-06-15' };
    await block.collection('enrollments').createAll([
      { ...roster, studentId: 'ana' },
      { ...roster, studentId: 'ana', enrolledAt: '2026-07-01' },
      { ...roster, studentId: 'ben', enrolledAt: DAY },
      { ...roster, studentId: 'carla', enrolledAt: '2026-09-15' },
      { ...roster, studentId: 'deleted' },
      { ...roster, studentId: 'dropped', droppedAt: '2026-08-01' },
      { ...roster, studentId: 'ana', classId: 'arts club' },
    ]);
    const mark = { classId: 'math rose', date: DAY };
    await block.collection('attendance').createAll([
      { ...mark, studentId: 'ana', status: 'present' },
      { ...mark, studentId: 'ana', status: 'absent' },
      { ...mark, studentId: 'ben', status: 'late' },
      { ...mark, studentId: 'carla', status: 'present' },
      { ...mark, studentId: 'ana', classId: 'arts club', date: '2026-09-13', status: 'present' },
    ]);
    const flag = { classId: 'math rose' };
    await block.collection('at_risk_flags').createAll([
      { ...flag, id: 'f1', studentId: 'ana', reason: 'absence_rate' },
      { ...flag, id: 'f2', studentId: 'ana', reason: 'failing_grade' },
      { ...flag, id: 'f3', studentId: 'carla' },
      { ...flag, id: 'f4', studentId: 'ben', resolvedAt: new Date() },
    ]);
    await block
      .collection('school_memberships')
      .createAll([{ profileId: 'me', schoolId: 'home', status: 'active' }]);
  });
});

test('lists the classes of the active year by subject and section, each with its day', async () => {
  const classes = await readTeacherClasses('me', DAY, 'home', null);
  expect(classes.cards.map((card) => [card.subjectName, card.sectionLabel, card.size])).toEqual([
    ['Arts', 'Chess Club', 1],
    ['Mathematics', 'Grade 7 – Ilang-ilang', 0],
    ['Mathematics', 'Grade 7 – Rose', 2],
    ['Unknown subject', 'Unknown section', 0],
  ]);
  expect(classes.cards[2]).toMatchObject({
    recorded: true,
    fullyRecorded: true,
    markedToday: 2,
    presentToday: 1,
    openFlags: 2,
    weightPreset: 'stem',
    gradingSystem: 'quarters',
  });
  expect(classes.cards[1]).toMatchObject({ recorded: false, fullyRecorded: false });
  expect(classes.openFlags.map(({ id }) => id)).toEqual(['f1', 'f2']);
  expect(classes).toMatchObject({
    studentCount: 2,
    schoolYearLabel: '2026–2027',
    schoolYearStartsOn: '2026-06-15',
    schoolYearEndsOn: '2027-03-31',
    schoolYears: [
      { id: 'this year', isActive: true },
      { id: 'last year', isActive: false },
    ],
  });
});

test.each([
  ['another school year', 'home', 'last year', ['old']],
  ['a year that is gone', 'home', 'gone', ['arts club', 'math ilang', 'math rose', 'unknown']],
  ['a school that the teacher left', 'left', null, []],
])('shows %s', async (_case, schoolId, yearId, ids) => {
  const { cards } = await readTeacherClasses('me', DAY, schoolId, yearId);
  expect(cards.map(({ id }) => id).sort()).toEqual(ids);
});

test('a school without classes still offers its years', async () => {
  const classes = await readTeacherClasses('nobody', DAY, 'home', null);
  expect(classes).toMatchObject({
    ...NO_CLASSES,
    schoolYearLabel: '2026–2027',
    schoolYearStartsOn: '2026-06-15',
    schoolYearEndsOn: '2027-03-31',
    schoolYears: [{ id: 'this year' }, { id: 'last year' }],
  });
});

test('a screen loads until the teacher is known, is empty without a workspace, and follows the viewed year', async () => {
  useConnectivityStore.setState({ ownerId: 'me', cacheReady: true });
  await useWorkspaceStore.getState().hydrate();
  const unknown = renderHook(() => useTeacherClasses(null));
  const { result } = renderHook(() => useTeacherClasses('me'));
  await waitFor(() => expect(result.current).toMatchObject({ ...NO_CLASSES, loading: false }));
  expect(unknown.result.current).toMatchObject({ ...NO_CLASSES, loading: true });

  await act(() =>
    database.write((block) => block.collection('schools').create({ id: 'home', isPersonal: true })),
  );
  await waitFor(() => expect(result.current.cards).toHaveLength(4));
  await act(() => useAcademicViewStore.getState().setYear('home', 'last year'));
  await waitFor(() => expect(result.current.cards.map(({ id }) => id)).toEqual(['old']));
});
