import type { ScheduleEntry } from '@/domain/schedule/todaySchedule';
import type { TeacherClassCard } from '@/records/classes/teacherClasses';
import { type AttentionInput, buildAttention } from './buildAttention';
import { riskSummary } from './riskSummary';

const cls = (id: string, marked = 0) =>
  ({
    id,
    subjectName: `Subject ${id}`,
    sectionLabel: 'Rose',
    meetingDays: ['mon'],
    size: 40,
    markedToday: marked,
  }) as unknown as TeacherClassCard;

const over = (card: TeacherClassCard, register: 'partial' | 'none' | 'complete' | 'empty') =>
  ({ cls: card, register, moment: 'ended' }) as ScheduleEntry<TeacherClassCard>;

const flag = (id: string, studentId: string, classId: string, severity = 'warning') => ({
  id,
  studentId,
  classId,
  severity,
});

const NOTHING: AttentionInput = {
  today: { past: [] },
  gradeGaps: [],
  classes: [],
  risk: riskSummary([], new Set()),
  date: '2026-09-15',
};

const build = (input: Partial<AttentionInput>) => buildAttention({ ...NOTHING, ...input });

test('a critical learner comes before unfinished registers, others at risk after them', () => {
  const classes = [cls('a'), { ...cls('b'), meetingDays: [] }];
  const input = {
    classes,
    today: { past: [over(cls('a', 15), 'partial')] },
    gradeGaps: [
      { classId: 'a', itemId: 'quiz', name: 'Quiz 1', missing: 2 },
      { classId: 'gone', itemId: 'old', name: 'Quiz 2', missing: 9 },
    ],
  };
  const keys = (severity: string) =>
    build({ ...input, risk: riskSummary([flag('1', 'ana', 'a', severity)], new Set()) }).map(
      ({ key }) => key,
    );
  expect(keys('critical')).toEqual(['flags', 'register:a', 'grades:quiz', 'schedules']);
  expect(keys('warning')).toEqual(['register:a', 'flags', 'grades:quiz', 'schedules']);
});

test('one unfinished register is named, several are summed up and open the first', () => {
  const first = over(cls('a', 15), 'partial');
  const done = over(cls('c', 40), 'complete');
  const empty = over({ ...cls('d'), size: 0 }, 'empty');
  expect(build({ today: { past: [done, first, empty] } })).toEqual([
    expect.objectContaining({
      key: 'register:a',
      detail: 'Subject a · Rose',
      count: '25 unmarked',
      href: '/classes/a/attendance?date=2026-09-15',
    }),
  ]);
  expect(build({ today: { past: [first, over(cls('b'), 'none')] } })).toEqual([
    expect.objectContaining({
      key: 'registers',
      detail: '2 earlier classes today',
      count: '65 unmarked',
      href: '/classes/a/attendance?date=2026-09-15',
    }),
  ]);
});

test('a learner counts once, however many flags and classes', () => {
  const flags = [flag('1', 'ana', 'a'), flag('2', 'ana', 'b', 'critical'), flag('3', 'ben', 'b')];
  const risk = riskSummary(flags, new Set(['flag:1', '2']));
  expect(risk).toEqual({ students: 2, critical: 1, classes: 2, flags: 3, unread: 2 });
  expect(build({ risk })).toMatchObject([
    { detail: '1 critical · across 2 classes', count: '2 students', tone: 'danger' },
  ]);
  expect(build({ risk: riskSummary([flag('1', 'ana', 'a')], new Set()) })).toMatchObject([
    { detail: 'Across 1 class', count: '1 student', tone: 'warning' },
  ]);
});
