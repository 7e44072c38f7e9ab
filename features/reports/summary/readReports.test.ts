/*
 * Tests readReports against a real database filled with records. Every test starts from the same
 * learners and enrollments, adds its own marks, grades or flags, and compares the totals and the
 * figures of each class. The records include ones that must not count, such as a deleted learner
 * or a class of another grading system, so a lost filter shows up as a wrong number.
 */
import { dateKey } from '@/domain/schedule/dateKeys';
import { database } from '@/records/database';
import { beginWithRecords } from '@/records/testing/beginWithRecords';
import { addReportedClasses } from '../testing/reportedClasses';
import { readReports } from './readReports';
import { NO_REPORTS } from './reportSummary';

/**
 * One day ahead, for records that must not count yet.
 */
const tomorrow = dateKey(new Date(Date.now() + 86_400_000));
/**
 * A learner needs a score in each of these for a complete grade, so grade makes an item for every
 * one.
 */
const WORK = ['written_work', 'performance_task', 'quarterly_assessment'];

/** Two classes in quarters and one in terms, with the same learners in both of the first. */
beforeEach(async () => {
  await beginWithRecords(async (block) => {
    await addReportedClasses(block);
    await block
      .collection('students')
      .createAll([
        { id: 'ana' },
        { id: 'ben' },
        { id: 'carla' },
        { id: 'removed', deletedAt: new Date() },
      ]);
    const in2026 = { enrolledAt: '2026-01-05' };
    // Who counts today: ana and ben in math, ana alone in art. Ben is enrolled twice but counts
    // once, "removed" is deleted, carla has left math and joins art only tomorrow, and her other
    // class is in terms.
    await block.collection('enrollments').createAll([
      { ...in2026, classId: 'math', studentId: 'ana' },
      { ...in2026, classId: 'math', studentId: 'ben' },
      { ...in2026, classId: 'math', studentId: 'ben' },
      { ...in2026, classId: 'math', studentId: 'removed' },
      { ...in2026, classId: 'math', studentId: 'carla', droppedAt: '2026-02-01' },
      { ...in2026, classId: 'art', studentId: 'ana' },
      { classId: 'art', studentId: 'carla', enrolledAt: tomorrow },
      { ...in2026, classId: 'terms', studentId: 'carla' },
    ]);
  });
});

const mark = (classId: string, studentId: string, date: string, status: string) => ({
  classId,
  studentId,
  date,
  status,
});

/** Gives every learner the same score out of 100 in each component. */
async function grade(classId: string, quarter: number, scores: Record<string, number>) {
  await database.write(async (block) => {
    // The id joins class, period and component, as in "math 1 written_work", so a test can grade a
    // class once for each period.
    const items = WORK.map((component) => ({
      id: `${classId} ${quarter} ${component}`,
      classId,
      quarter,
      component,
      name: component,
      maxScore: 100,
    }));
    // With empty scores only the items are stored, which makes a period with work but no grades.
    await block.collection('grade_items').createAll(items);
    await block.collection('grade_scores').createAll(
      items.flatMap(({ id }) =>
        Object.entries(scores).map(([studentId, score]) => ({
          gradeItemId: id,
          studentId,
          score,
        })),
      ),
    );
  });
}

test('attendance counts one mark for each learner and day, up to today, of who left too', async () => {
  // Four marks count. Ana's second mark on the 12th gives way to her first, and the marks of the
  // deleted learner, of tomorrow, the deleted one and the one in terms are left out. The two
  // unwanted early dates would also move attendanceFrom.
  await database.write((block) =>
    block
      .collection('attendance')
      .createAll([
        mark('math', 'ana', '2026-01-12', 'late'),
        mark('math', 'ana', '2026-01-12', 'absent'),
        mark('math', 'ben', '2026-01-12', 'present'),
        mark('math', 'carla', '2026-01-13', 'absent'),
        mark('math', 'removed', '2026-01-09', 'present'),
        mark('math', 'ana', tomorrow, 'present'),
        { ...mark('math', 'ana', '2026-01-08', 'present'), deletedAt: new Date() },
        mark('art', 'ana', '2026-01-12', 'excused'),
        mark('terms', 'carla', '2026-01-01', 'present'),
      ]),
  );
  const summary = await readReports('me', 1, 'home');
  // Present and late make 2 of 4 marks, so 50. Days add up by class: 2 in math and 1 in art give
  // 3, though the 12th is in both.
  expect(summary).toMatchObject({
    attendanceRate: 50,
    marksRecorded: 4,
    recordedDays: 3,
    attendanceBreakdown: { present: 1, late: 1, absent: 1, excused: 1 },
    attendanceFrom: '2026-01-12',
    attendanceThrough: '2026-01-13',
  });
  // An excused mark counts as recorded but not as attended, so art has a rate of 0 and math 2 of
  // 3.
  expect(summary.classes).toMatchObject([
    { id: 'art', subjectName: 'Art', sectionLabel: 'Rose', attendanceRate: 0, recordedDays: 1 },
    { id: 'math', attendanceRate: (2 * 100) / 3, marksRecorded: 3, recordedDays: 2 },
  ]);
});

test('grades are those of the gradebook: every class weighs the same, each learner fails once', async () => {
  // Carla's full scores here and in art must not raise any average, as she is enrolled in neither
  // today.
  await grade('math', 1, { ana: 20, ben: 100, carla: 100 });
  await grade('art', 1, { ana: 20, carla: 100 });
  // Items without scores are enough for period 3 to count as work, while period 2 of the terms
  // class must stay out of the list.
  await grade('art', 3, {});
  await grade('terms', 2, { carla: 100 });
  const summary = await readReports('me', 1, 'home');
  // Scores of 20 make a grade of 65 and scores of 100 stay 100. Math averages 82.5 and art 65, so
  // the whole is 73.75; weighing by learner would give about 76.7. Ana fails in both classes but
  // counts once in failing, and twice in the distribution.
  expect(summary).toMatchObject({
    studentCount: 2,
    enrollmentCount: 3,
    gradeAverage: (65 + (65 + 100) / 2) / 2,
    graded: 3,
    gradeDistribution: { high: 1, strong: 0, passing: 0, below: 2 },
    failing: 1,
    quartersWithWork: [1, 3],
  });
  expect(summary.classes).toMatchObject([
    { id: 'art', studentCount: 1, graded: 1, failing: 1, gradeAverage: 65 },
    { id: 'math', studentCount: 2, graded: 2, failing: 1, gradeAverage: 82.5 },
  ]);
});

test('open flags count for each class, and each learner once', async () => {
  // The same reason may be flagged in two severities, and both count. The flag of the terms class
  // must not.
  const flag = { classId: 'math', studentId: 'ana', reason: 'absence_rate', severity: 'warning' };
  await database.write((block) =>
    block
      .collection('at_risk_flags')
      .createAll([
        flag,
        { ...flag, severity: 'critical' },
        { ...flag, classId: 'art' },
        { ...flag, classId: 'terms', studentId: 'carla' },
      ]),
  );
  const summary = await readReports('me', 1, 'home');
  expect(summary).toMatchObject({ criticalFlags: 1, warningFlags: 2, atRiskStudents: 1 });
  // Art comes first with 1 flag, then math with 2: together the 1 critical and 2 warnings above.
  expect(summary.classes.map(({ openFlags }) => openFlags)).toEqual([1, 2]);
});

test('a grading system without classes is empty but tells of the other, and a wrong period is refused', async () => {
  await database.write(async (block) => {
    // Classes in quarters have no grading system stored, so null finds them and leaves the terms
    // class.
    const quarters = await block.collection('classes').where({ gradingSystemRaw: null }).fetch();
    await block
      .collection('classes')
      .updateRows(quarters.map(({ id }) => ({ id, deleted_at: Date.now() })));
  });
  // Quarters are still what is read by default, so the figures are empty while the other system
  // and the school year are reported.
  expect(await readReports('me', 1, 'home')).toEqual({
    ...NO_REPORTS,
    availableGradingSystems: ['terms'],
    schoolYearLabel: '2026–2027',
  });
  // Period 4 exists in quarters but not in terms, so the check must depend on the system.
  await expect(readReports('me', 4, 'home', 'terms')).rejects.toThrow(
    'Choose a valid grading period.',
  );
});
