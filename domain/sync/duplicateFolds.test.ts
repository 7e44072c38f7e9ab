import {
  DUPLICATE_RULES,
  type DuplicateRule,
  foldedValues,
  planDuplicateFolds,
  planRecordMoves,
  planStudentFolds,
} from './duplicateFolds';

const [attendance, , enrollments] = DUPLICATE_RULES as [
  DuplicateRule,
  DuplicateRule,
  DuplicateRule,
];

test('pairs new marks with the one that the server has for that learner and day', () => {
  const mark = (id: string, _status: string, more = {}) => ({
    id,
    _status,
    class_id: 'c',
    student_id: 's',
    date: '2026-06-01',
    deleted_at: null,
    ...more,
  });
  const rows = [
    mark('cleared', 'synced', { deleted_at: 5 }),
    mark('kept', 'synced'),
    mark('first', 'created'),
    mark('second', 'created'),
    mark('nobody', 'created', { student_id: '' }),
    mark('next day', 'created', { date: '2026-06-02' }),
  ];
  expect(planDuplicateFolds(rows, attendance)).toEqual([
    { unsentId: 'first', targetId: 'kept' },
    { unsentId: 'second', targetId: 'kept' },
  ]);
});

test('keeps the earlier enrolment, and takes the unsent drop even when there is none', () => {
  const kept = { id: 'k', enrolled_at: '2026-06-10', dropped_at: '2026-07-01' };
  const unsent = { id: 'u', enrolled_at: '2026-06-02', dropped_at: null };
  expect(foldedValues(enrollments, kept, unsent)).toEqual({
    enrolled_at: '2026-06-02',
    dropped_at: null,
  });
  expect(foldedValues(enrollments, kept, { id: 'u', enrolled_at: '' }).enrolled_at).toBe(
    '2026-06-10',
  );
});

describe('learners entered twice', () => {
  const student = (id: string, _status: string, first_name: string, more = {}) => ({
    id,
    _status,
    first_name,
    last_name: 'Reyes',
    school_id: 'school',
    lrn: '1234',
    deleted_at: null,
    ...more,
  });

  test.each([
    [
      'fold into the one that the server has',
      [student('a', 'created', 'Ana'), student('b', 'updated', 'ANA ')],
      [{ unsentId: 'a', targetId: 'b' }],
    ],
    [
      'fold into the earlier of two new ones',
      [
        student('a', 'created', 'Ana', { created_at: 2 }),
        student('b', 'created', 'Ana', { created_at: 1 }),
      ],
      [{ unsentId: 'a', targetId: 'b' }],
    ],
    [
      'stay when they have different names',
      [student('a', 'created', 'Ana'), student('b', 'synced', 'Bea')],
      [],
    ],
    [
      'stay when the server has both',
      [student('a', 'synced', 'Ana'), student('b', 'synced', 'Ana')],
      [],
    ],
    [
      'stay without an identifier',
      [student('a', 'created', 'Ana', { lrn: '' }), student('b', 'synced', 'Ana', { lrn: '' })],
      [],
    ],
  ])('%s', (_case, students, folds) => {
    expect(planStudentFolds(students)).toEqual(folds);
  });
});

test('the records of a folded learner go to the kept one, once for each fact', () => {
  const mark = (id: string, student_id: string, date: string, status: string) => ({
    id,
    student_id,
    date,
    status,
    class_id: 'c',
  });
  const rows = [
    mark('a', 'kept', 'monday', 'present'),
    mark('b', 'folded', 'monday', 'late'),
    mark('c', 'folded', 'tuesday', 'absent'),
    mark('d', 'folded too', 'tuesday', 'present'),
  ];
  const kept = new Map([
    ['folded', 'kept'],
    ['folded too', 'kept'],
  ]);
  const folded = { remarks: null, recorded_by: null };
  expect(planRecordMoves(rows, kept, attendance)).toEqual({
    patches: [
      { id: 'a', status: 'late', ...folded },
      { id: 'c', student_id: 'kept' },
      { id: 'c', status: 'present', ...folded },
    ],
    removedIds: ['b', 'd'],
  });
  expect(planRecordMoves(rows.slice(1, 2), kept, undefined).patches).toEqual([
    { id: 'b', student_id: 'kept' },
  ]);
});
