import {
  correctStudentIdentifiers,
  type HeldChange,
  parseHeldChanges,
  reviewedIdentifierInUse,
  reviewedStudents,
} from './heldChanges';

const held = (id: string, lrn: string, more: object = {}, raw: object = {}) =>
  ({
    table: 'students',
    kind: 'upsert',
    id,
    ownerId: 'owner',
    code: 'invalid_record',
    heldAt: 1,
    raw: {
      id,
      _status: 'created',
      _changed: '',
      school_id: 'school',
      lrn,
      first_name: 'Ana',
      last_name: '',
      ...raw,
    },
    ...more,
  }) as HeldChange;

test('reads the stored list, leaving out what is no held change', () => {
  expect(parseHeldChanges({ table: 'students' })).toEqual([]);
  const change = held('a', '12');
  const deletion = {
    table: 'attendance',
    kind: 'deleted',
    id: 'm',
    ownerId: 'o',
    code: '',
    heldAt: 1,
  };
  expect(parseHeldChanges([change, deletion, { table: 'students' }, null])).toEqual([
    change,
    deletion,
  ]);
});

test('lists only the learners of the owner', () => {
  const list = [
    held('a', '12'),
    held('b', '13', { ownerId: 'other' }),
    held('c', '14', { table: 'classes' }),
  ];
  expect(reviewedStudents(list, 'owner')).toEqual([
    { id: 'a', schoolId: 'school', name: 'Ana', lrn: '12' },
  ]);
  expect(reviewedIdentifierInUse(list, 'owner', 'school', '12', null)).toBe(true);
  expect(reviewedIdentifierInUse(list, 'owner', 'school', '12', 'a')).toBe(false);
  expect(reviewedIdentifierInUse(list, 'owner', 'elsewhere', '12', null)).toBe(false);
  expect(reviewedIdentifierInUse(list, 'owner', 'school', '13', null)).toBe(false);
});

test('a corrected identifier is cleaned, and named among the changes of an edited learner', () => {
  const list = [
    held('new', '12'),
    held('edited', '13', {}, { _status: 'updated', _changed: 'suffix' }),
    held('same', '14', {}, { _status: 'updated', _changed: 'suffix' }),
  ];
  const corrections = new Map([
    ['new', '123456-78-9012'],
    ['edited', '99'],
    ['same', '14'],
  ]);
  expect(
    correctStudentIdentifiers(list, 'owner', corrections, []).map(
      (change) => change.kind === 'upsert' && [change.raw.lrn, change.raw._changed],
    ),
  ).toEqual([
    ['123456789012', ''],
    ['99', 'suffix,lrn'],
    ['14', 'suffix'],
  ]);
});

test.each([
  ['the rule of identifiers', [held('a', '12')], '1', 'Use 2–12 digits for the LRN or school ID.'],
  ['a stored learner', [held('a', '12')], '77', /Another student in this workspace/],
  ['a held learner', [held('a', '12'), held('b', '55')], '55', /Another student in this workspace/],
  ['a missing change', [held('b', '12')], '33', /no longer available/],
  ['a foreign change', [held('a', '12', { ownerId: 'other' })], '33', /no longer available/],
])('refuses a correction against %s', (_case, list, text, message) => {
  const students = [
    { id: 'stored', school_id: 'school', lrn: '77', deleted_at: null },
    { id: 'gone', school_id: 'school', lrn: '33', deleted_at: 1 },
    { id: 'a', school_id: 'school', lrn: '33', deleted_at: null },
  ];
  expect(() => correctStudentIdentifiers(list, 'owner', new Map([['a', text]]), students)).toThrow(
    message,
  );
});
