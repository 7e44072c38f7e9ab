import { beginWithRecords } from '../testing/beginWithRecords';
import { EMPTY_CLASS_DETAIL } from './classDetailModel';
import { readClassDetail } from './readClassDetail';

const DAY = '2026-09-14';
const deletedAt = new Date();

beforeEach(async () => {
  await beginWithRecords(async (block) => {
    await block.collection('schools').createAll([{ id: 'home', isPersonal: true }]);
    await block.collection('school_years').createAll([{ id: 'year', label: '2026–2027' }]);
    await block.collection('grade_levels').createAll([{ id: 'g7', name: 'Grade 7' }]);
    await block
      .collection('sections')
      .createAll([{ id: 'rose', name: 'Rose', gradeLevelId: 'g7', deletedAt }]);
    await block
      .collection('subjects')
      .createAll([{ id: 'math', schoolId: 'home', name: 'Mathematics', weightPreset: 'stem' }]);
    const current = {
      schoolId: 'home',
      schoolYearId: 'year',
      sectionId: 'rose',
      subjectId: 'math',
      teacherId: 'me',
      accessMode: 'teacher_managed',
    };
    await block.collection('classes').createAll([
      { ...current, id: 'class', meetingDays: 'mon' },
      { ...current, id: 'empty', sectionId: 'gone', isArchived: true },
      { ...current, id: 'elsewhere', schoolId: 'other' },
      { ...current, id: 'colleague’s', teacherId: 'other' },
      { ...current, id: 'deleted', deletedAt },
    ]);
    await block.collection('students').createAll([
      { id: 'ben', lrn: '2', firstName: 'Ben', lastName: 'Cruz', suffix: 'Jr.' },
      { id: 'ana', lrn: '1', firstName: 'Ana', lastName: 'Abad' },
      { id: 'left', lastName: 'Left' },
    ]);
    await block
      .collection('enrollments')
      .createAll(
        [
          { studentId: 'ana' },
          { studentId: 'ana' },
          { studentId: 'ben' },
          { studentId: 'left', droppedAt: '2099-01-01' },
          { studentId: 'left', classId: 'empty', droppedAt: '2026-07-01' },
        ].map((each) => ({ classId: 'class', ...each })),
      );
    await block.collection('attendance').createAll(
      [
        { studentId: 'ana', date: DAY, status: 'present' },
        { studentId: 'ana', date: DAY, status: 'absent' },
        { studentId: 'ben', date: DAY, status: 'excused' },
        { studentId: 'ana', date: '2026-09-11', status: 'late' },
        { studentId: 'ben', date: '2026-09-11', status: 'absent', deletedAt },
        { studentId: 'left', date: '2026-09-10', status: 'absent' },
        { studentId: 'left', date: DAY, status: 'present', classId: 'empty' },
      ].map((each) => ({ classId: 'class', ...each })),
    );
    await block.collection('at_risk_flags').createAll(
      [
        { studentId: 'ana', severity: 'critical' },
        { studentId: 'ana', severity: 'warning' },
        { studentId: 'ben', severity: 'critical', resolvedAt: new Date() },
        { studentId: 'left', severity: 'critical' },
      ].map((each) => ({ classId: 'class', ...each })),
    );
  });
});

test('counts the current learners alone, each mark of a day once', async () => {
  const detail = await readClassDetail('class', DAY, 'home');
  expect(detail).toMatchObject({
    found: true,
    canManageRoster: true,
    subjectName: 'Mathematics',
    subjectGroup: 'g1_10_science_math',
    sectionLabel: 'Grade 7 – Rose',
    schoolYearLabel: '2026–2027',
    meetingDays: ['mon'],
    size: 2,
    markedToday: 2,
    presentToday: 1,
    lateToday: 0,
    absentToday: 0,
    excusedToday: 1,
    flaggedStudents: 1,
    recordedDays: 2,
    componentWeights: {
      weights: { written_work: 40, performance_task: 40, quarterly_assessment: 20 },
      missing: [],
    },
    roster: [
      { id: 'ana', name: 'Abad, Ana', lrn: '1', flag: 'critical' },
      { id: 'ben', name: 'Cruz Jr., Ben', lrn: '2', flag: null },
    ],
  });
  // Counted first and divided last, so that an exact half rounds up.
  expect(detail.attendanceRate).toBe(200 / 3);
  // Plain data, so that the query cache sees when nothing changed.
  expect(structuredClone(detail)).toEqual(detail);

  const tomorrow = await readClassDetail('class', '2026-09-15', 'home');
  expect(tomorrow).toMatchObject({ markedToday: 0, presentToday: 0, recordedDays: 2 });
});

test('old marks say nothing about a class without learners', async () => {
  expect(await readClassDetail('empty', DAY, 'home')).toMatchObject({
    found: true,
    isArchived: true,
    canManageRoster: false,
    sectionLabel: 'Unknown section',
    size: 0,
    markedToday: 0,
    attendanceRate: null,
    recordedDays: 0,
    roster: [],
  });
});

test.each(['elsewhere', 'colleague’s', 'deleted', 'unknown'])('does not open %s', async (id) => {
  expect(await readClassDetail(id, DAY, 'home')).toEqual(EMPTY_CLASS_DETAIL);
});
