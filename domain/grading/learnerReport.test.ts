import { type ClassSnapshot, classSnapshotSchema } from '@/domain/grading/classSnapshot';
import { activeEnrolments, buildLearnerReport } from '@/domain/grading/learnerReport';
import { learnerReportText } from '@/domain/grading/learnerReportText';
import type { AttendanceStatus } from '@/domain/school/attendance';
import { problemsOf } from '@/domain/testing/problemsOf';

const id = (digit: string) => `0b0e8f4e-9a3c-4d5e-8f00-${digit.repeat(12)}`;
const ANA = id('a');
const CLASS = id('c');
const updated_at = '2025-06-10T00:00:00Z';

const mark = (date: string, status: AttendanceStatus, student_id = ANA) => ({
  id: id('1'),
  student_id,
  date,
  status,
  updated_at,
});

const item = (digit: string, component: ClassSnapshot['items'][number]['component']) => ({
  id: id(digit),
  quarter: 1,
  component,
  max_score: 50,
  item_date: null,
  updated_at,
});

const score = (digit: string, points: number | null) => ({
  id: id('2'),
  grade_item_id: id(digit),
  student_id: ANA,
  score: points,
  updated_at,
});

const weight = (component: ClassSnapshot['weights'][number]['component'], percent: number) => ({
  component,
  weight: percent,
  updated_at,
});

const rule = (class_id: string | null, failing_grade_below: number | null) => ({
  class_id,
  consecutive_absences: null,
  absence_rate_pct: null,
  failing_grade_below,
  updated_at,
});

const SNAPSHOT: ClassSnapshot = {
  class: { id: CLASS, school_id: id('5'), teacher_id: id('6'), is_archived: false, updated_at },
  school: { id: id('5'), name: 'Mabini NHS' },
  subject: { name: 'Science', updated_at },
  section: { name: 'Rizal' },
  year: { label: '2025-2026', start_date: '2025-06-16', end_date: '2026-03-31' },
  students: [{ id: ANA, first_name: 'Ana', last_name: 'Reyes', lrn: '12', updated_at }],
  enrollments: [
    { student_id: ANA, enrolled_at: '2025-06-18', dropped_at: '2025-07-31', updated_at },
    { student_id: id('b'), enrolled_at: '2025-06-18', dropped_at: null, updated_at },
  ],
  attendance: [],
  items: [
    item('7', 'written_work'),
    item('8', 'performance_task'),
    item('9', 'quarterly_assessment'),
  ],
  scores: [score('7', 45), score('8', 40), score('9', 35)],
  weights: [
    weight('written_work', 30),
    weight('performance_task', 50),
    weight('quarterly_assessment', 20),
  ],
  thresholds: [],
  flags: [],
  contacts: [],
  snapshotAt: updated_at,
};

const report = (changes: Partial<ClassSnapshot>, asOf = '2025-07-31') =>
  buildLearnerReport({ ...SNAPSHOT, ...changes }, ANA, 1, asOf);

test('only marks of the school year while enrolled count', () => {
  const attendance = [
    mark('2025-06-17', 'present'),
    mark('2025-07-02', 'absent'),
    mark('2025-07-04', 'absent'),
    mark('2025-07-01', 'late'),
    mark('2025-06-30', 'absent'),
    mark('2025-07-04', 'present', id('b')),
    mark('2025-08-01', 'present'),
  ];
  const { attendance: counts, recordedSessions, findings } = report({ attendance });
  expect(counts).toEqual({ present: 0, absent: 3, late: 1, excused: 0 });
  expect(recordedSessions).toBe(4);
  expect(findings).toMatchObject([{ reason: 'absence_rate', observed: 75, severity: 'critical' }]);
  expect(report({ attendance }, '2025-07-02').recordedSessions).toBe(3);
});

test('absences in a row count from the newest mark back', () => {
  const attendance = ['2025-07-03', '2025-07-01', '2025-07-04', '2025-07-02'].map((date) =>
    mark(date, date === '2025-07-01' ? 'excused' : 'absent'),
  );
  expect(report({ attendance }).findings[0]).toMatchObject({
    reason: 'consecutive_absences',
    observed: 3,
  });
});

test('a grade below the threshold of the school is a finding', () => {
  expect(report({}).grade).toMatchObject({ initialGrade: 81, quarterlyGrade: 88 });
  const { thresholds, findings } = report({ thresholds: [rule(CLASS, null), rule(null, 90)] });
  expect(thresholds.failingGradeBelow).toEqual({ value: 90, source: 'school' });
  expect(findings).toMatchObject([{ reason: 'failing_grade', observed: 88, severity: 'warning' }]);
});

test('weights come from the subject or from the term profile', () => {
  expect(report({ weights: [] }).grade).toBeNull();

  const terms = {
    ...SNAPSHOT.class,
    grading_system: 'terms',
    grading_profile: 'ks4_work_immersion',
    grade_scale: 'raw',
  } as const;
  expect(report({ class: terms, weights: [] }).grade).toMatchObject({ quarterlyGrade: 82 });
  expect(() => buildLearnerReport({ ...SNAPSHOT, class: terms }, ANA, 4, '2025-07-31')).toThrow(
    'Choose a valid grading period for this class.',
  );
});

test.each([
  [{ students: [] }, 'The student is not in this class.'],
  [{ enrollments: [] }, 'The student is not in this class.'],
  [{ scores: [score('7', 51)] }, 'A saved score exceeds the assessment maximum.'],
])('report refused, %#', (changes, message) => {
  expect(() => report(changes)).toThrow(message);
});

test('the report reads as a message', () => {
  const text = (snapshot: ClassSnapshot, shown: boolean) =>
    learnerReportText(snapshot, ANA, 1, '2025-07-31', { grades: shown, attendance: shown });

  expect(text({ ...SNAPSHOT, attendance: [mark('2025-07-01', 'late')] }, true).split('\n')).toEqual(
    [
      'ELOM · Mabini NHS',
      'Ana Reyes',
      'Science · Rizal · S.Y. 2025-2026',
      'Quarter 1 · As of 2025-07-31',
      'Quarterly grade: 88',
      'Attendance for the school year through 2025-07-31: 0 present, 1 late, 0 absent, 0 excused across 1 recorded sessions. Unrecorded sessions are not counted as absent.',
      'Please contact the class teacher if you have questions about these records.',
    ],
  );
  expect(text({ ...SNAPSHOT, scores: [] }, true)).toContain(
    '\nQuarterly grade: Not yet available (incomplete scores or component weights)\n',
  );
  expect(text(SNAPSHOT, false).split('\n')).toHaveLength(5);
});

test('an enrolment counts while it lasts and its learner is known', () => {
  const [ana] = SNAPSHOT.enrollments.map((row) => ({ ...row, dropped_at: null }));
  const snapshot = { ...SNAPSHOT, enrollments: [...SNAPSHOT.enrollments, ...(ana ? [ana] : [])] };
  expect(activeEnrolments(snapshot, '2025-06-18')).toEqual([ana]);
  expect(activeEnrolments(snapshot, '2025-06-17')).toEqual([]);
});

test('a snapshot whose records do not fit its class is refused', () => {
  const withParts = {
    ...SNAPSHOT,
    items: [
      item('7', 'written_work'),
      { ...item('9', 'quarterly_assessment'), assessment_part: 'term_exam' },
    ],
  };
  expect(problemsOf(classSnapshotSchema, SNAPSHOT)).toEqual([]);
  expect(problemsOf(classSnapshotSchema, withParts)).toEqual([
    'items.1.assessment_part: Quarter assessments do not use term examination parts.',
  ]);

  const terms = { ...SNAPSHOT.class, grading_system: 'terms' };
  expect(problemsOf(classSnapshotSchema, { ...withParts, class: terms })).toEqual([
    'class: The class grading configuration is incomplete or invalid.',
  ]);
  const complete = { ...terms, grading_profile: 'ks23_academic', grade_scale: 'raw' };
  const lateItem = { ...item('7', 'written_work'), quarter: 4, assessment_domain: 'cognitive' };
  expect(
    problemsOf(classSnapshotSchema, { ...SNAPSHOT, class: complete, items: [lateItem] }),
  ).toEqual([
    'items.0.quarter: The assessment period does not apply to this class.',
    'items.0.assessment_domain: This class does not use assessment domains.',
  ]);
});
