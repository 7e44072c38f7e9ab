import { dateKey } from '@/domain/schedule/dateKeys';
import { beginWithRecords } from '@/records/testing/beginWithRecords';
import { addReportedClasses, EXPORT_REQUEST } from '../testing/reportedClasses';
import { readQuarterlyExportData } from './readQuarterlyExportData';

const tomorrow = dateKey(new Date(Date.now() + 86_400_000));

beforeEach(async () => {
  await beginWithRecords(async (block) => {
    await addReportedClasses(block);
    await block.collection('students').createAll([
      { id: 'ana', firstName: 'Ana', lastName: 'Santos', lrn: '0012' },
      { id: 'ben', firstName: 'Ben', lastName: 'Cruz' },
      { id: 'removed', deletedAt: new Date() },
    ]);
    const enrolled = { classId: 'math', enrolledAt: '2026-08-20' };
    await block.collection('enrollments').createAll([
      { ...enrolled, studentId: 'ana' },
      { ...enrolled, studentId: 'ana', enrolledAt: '2026-08-10' },
      { ...enrolled, studentId: 'ben' },
      { ...enrolled, studentId: 'removed' },
      { ...enrolled, studentId: 'dropped', droppedAt: '2026-09-01' },
      { ...enrolled, studentId: 'ben', classId: 'art', enrolledAt: tomorrow },
    ]);
    const mark = { classId: 'math', studentId: 'ana', status: 'present' };
    await block.collection('attendance').createAll([
      { ...mark, date: '2026-08-09' },
      { ...mark, date: '2026-08-10' },
      { ...mark, date: '2026-08-11', status: 'late' },
      { ...mark, date: '2026-08-12', status: 'absent' },
      { ...mark, date: '2026-08-13', deletedAt: new Date() },
      { ...mark, date: tomorrow },
      { ...mark, date: '2026-08-12', classId: 'art' },
    ]);
    await block
      .collection('grade_items')
      .createAll([
        { id: 'quiz', classId: 'math', quarter: 1, component: 'written_work', maxScore: 10 },
      ]);
    await block
      .collection('grade_scores')
      .createAll([{ gradeItemId: 'quiz', studentId: 'ana', score: 9 }]);
  });
});

test('each learner has one line, with the marks since enrolling and the scores of the period', async () => {
  const data = await readQuarterlyExportData(EXPORT_REQUEST);
  expect(data).toMatchObject({ scopeLabel: 'All classes', schoolYearLabel: '2026–2027' });
  expect(data.rows).toMatchObject([
    {
      studentName: 'Cruz, Ben',
      recordedSessions: 0,
      attendanceRate: null,
      scoredItems: 0,
      gradeState: 'Incomplete',
    },
    {
      className: 'Mathematics',
      sectionLabel: 'Rose',
      studentName: 'Santos, Ana',
      lrn: '0012',
      attendance: { present: 1, late: 1, absent: 1, excused: 0 },
      recordedSessions: 3,
      attendanceRate: 200 / 3,
      scoredItems: 1,
      assessmentItems: 1,
      quarterlyGrade: null,
    },
  ]);
});

test('one class can be chosen, while it is there', async () => {
  const only = await readQuarterlyExportData({ ...EXPORT_REQUEST, quarter: 2, classId: 'math' });
  expect(only.scopeLabel).toBe('Mathematics · Rose');
  expect(only.rows.map(({ gradeState }) => gradeState)).toEqual([
    'No assessments',
    'No assessments',
  ]);
  const ofOtherSystem = { ...EXPORT_REQUEST, gradingSystem: 'terms' as const, classId: 'math' };
  await expect(readQuarterlyExportData(ofOtherSystem)).rejects.toThrow(
    'That class is no longer available in this workspace.',
  );
});
