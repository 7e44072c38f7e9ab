import type { SnapshotFacts, UnsentRow } from './accessRule';
import { type QuarantinedChange, withoutExpired } from './quarantine';
import { reconcileUnsentWork } from './reconciliation';
import type { StoredRow } from './storedRow';

const OWNER = 'teacher';
const DAY_MS = 24 * 60 * 60 * 1000;

/** One open class, one archived, one of the school; a learner and an assessment in the first. */
function snapshot({ lacks = [] as string[], deleted = [] as string[] } = {}): SnapshotFacts {
  return {
    classes: [
      { id: 'open', isArchived: false, isTeacherManaged: true },
      { id: 'archived', isArchived: true, isTeacherManaged: true },
      { id: 'schools own', isArchived: false, isTeacherManaged: false },
    ],
    schools: [
      { id: 'personal', isPersonal: true },
      { id: 'school', isPersonal: false },
    ],
    memberships: [
      { schoolId: 'personal', profileId: OWNER, status: 'active' },
      { schoolId: 'school', profileId: OWNER, status: 'active' },
      { schoolId: 'former', profileId: OWNER, status: 'inactive' },
    ],
    students: [
      { id: 'ana', schoolId: 'personal' },
      { id: 'ben', schoolId: 'school' },
    ],
    gradeItems: [
      { id: 'quiz', classId: 'open' },
      { id: 'old quiz', classId: 'archived' },
    ],
    holds: (_table, id) => !lacks.includes(id),
    listsDeleted: (_table, id) => deleted.includes(id),
  };
}

function unsent(table: string, status: 'created' | 'updated', columns: object): UnsentRow {
  const row = { id: 'row', _status: status, _changed: '', deleted_at: null, ...columns };
  return { table, row: row as StoredRow };
}

const phone = {
  unsent: [] as UnsentRow[],
  quarantined: [] as QuarantinedChange[],
  deletionWasSent: (_table: string, _id: string) => false,
};

const ownClass = { teacher_id: OWNER, access_mode: 'teacher_managed' };
const inOpenClass = { class_id: 'open', student_id: 'ana' };

test.each([
  ['a new mark in an open class', 'attendance', 'created', inOpenClass, true],
  [
    'a mark in an archived class',
    'attendance',
    'created',
    { ...inOpenClass, class_id: 'archived' },
    false,
  ],
  [
    'a mark of a class that is gone',
    'attendance',
    'created',
    { ...inOpenClass, class_id: 'gone' },
    false,
  ],
  [
    'a mark of a learner who is gone',
    'attendance',
    'created',
    { ...inOpenClass, student_id: 'x' },
    false,
  ],
  ['a score', 'grade_scores', 'created', { grade_item_id: 'quiz', student_id: 'ana' }, true],
  [
    'a score of an archived class',
    'grade_scores',
    'created',
    { grade_item_id: 'old quiz', student_id: 'ana' },
    false,
  ],
  [
    'an enrolment in a class that the school manages',
    'enrollments',
    'created',
    { class_id: 'schools own', student_id: 'ben' },
    false,
  ],
  [
    'a mark in a class that the school manages',
    'attendance',
    'created',
    { class_id: 'schools own', student_id: 'ben' },
    true,
  ],
  ['a guardian in the own workspace', 'parent_contacts', 'created', { student_id: 'ana' }, true],
  ['a guardian in a school', 'parent_contacts', 'created', { student_id: 'ben' }, false],
  ['a new learner in the own workspace', 'students', 'created', { school_id: 'personal' }, true],
  ['a new learner in a school', 'students', 'created', { school_id: 'school' }, false],
  [
    'a section that the snapshot lacks',
    'sections',
    'updated',
    { id: 'lacking', school_id: 'personal' },
    true,
  ],
  ['a new class', 'classes', 'created', { ...ownClass, school_id: 'school' }, true],
  [
    'a new class in a former school',
    'classes',
    'created',
    { ...ownClass, school_id: 'former' },
    false,
  ],
  [
    'a class of another teacher',
    'classes',
    'updated',
    { ...ownClass, id: 'open', teacher_id: 'x' },
    false,
  ],
  ['a flag', 'at_risk_flags', 'updated', inOpenClass, false],
  ['a notice', 'account_notices', 'updated', { profile_id: OWNER }, false],
  [
    'an edited mark that the snapshot lacks',
    'attendance',
    'updated',
    { ...inOpenClass, id: 'lacking' },
    false,
  ],
] as const)('%s', (_case, table, status, columns, isKept) => {
  const change = unsent(table, status, columns);
  const plan = reconcileUnsentWork(
    { ...phone, unsent: [change] },
    snapshot({ lacks: ['row', 'lacking'] }),
    OWNER,
    1000,
    () => 'new',
  );
  const { id } = change.row;
  expect(plan).toEqual({
    remove: isKept ? [] : [{ table, id }],
    add: [],
    giveBack: [],
    quarantined: isKept
      ? []
      : [{ table, raw: change.row, ownerId: OWNER, expiresAt: 1000 + 30 * DAY_MS }],
  });
});

test('what was recorded in a class counts on the unsent change that opens it', () => {
  const restored = unsent('classes', 'updated', {
    ...ownClass,
    id: 'archived',
    is_archived: false,
    _changed: 'is_archived',
  });
  const newClass = unsent('classes', 'created', {
    ...ownClass,
    id: 'new class',
    school_id: 'personal',
    is_archived: true,
  });
  const marks = ['archived', 'new class'].map((class_id) =>
    unsent('attendance', 'created', { id: `mark in ${class_id}`, class_id, student_id: 'ana' }),
  );
  const plan = reconcileUnsentWork(
    { ...phone, unsent: [restored, newClass, ...marks] },
    snapshot({ lacks: ['new class', ...marks.map(({ row }) => row.id)] }),
    OWNER,
    0,
    () => 'new',
  );
  expect(plan).toEqual({ remove: [], add: [], giveBack: [], quarantined: [] });
});

describe('quarantined work', () => {
  const entry = (columns: object, expiresAt = 5000): QuarantinedChange => ({
    table: 'attendance',
    raw: unsent('attendance', 'created', columns).row,
    ownerId: OWNER,
    expiresAt,
  });
  const reconcile = (
    quarantined: QuarantinedChange[],
    unsentRows: UnsentRow[] = [],
    facts = snapshot(),
  ) =>
    reconcileUnsentWork(
      { ...phone, unsent: unsentRows, quarantined },
      facts,
      OWNER,
      1000,
      () => 'new',
    );

  test('returns with the access, and waits without', () => {
    const back = entry({ ...inOpenClass, id: 'back' });
    const waits = entry({ ...inOpenClass, id: 'waits', class_id: 'archived' });
    const foreign = { ...back, ownerId: 'other' };
    expect(reconcile([back, waits])).toMatchObject({ giveBack: [back], quarantined: [waits] });
    expect(reconcile([foreign])).toMatchObject({ giveBack: [], quarantined: [] });
  });

  test('keeps its first expiry when the row is quarantined again', () => {
    const row = { ...inOpenClass, class_id: 'archived' };
    const plan = reconcile([entry(row)], [unsent('attendance', 'updated', row)]);
    expect(plan.quarantined).toEqual([
      { ...entry(row), raw: unsent('attendance', 'updated', row).row },
    ]);
  });

  test('goes when the server has deleted the record', () => {
    const facts = snapshot({ deleted: ['row'] });
    const plan = reconcile(
      [entry(inOpenClass)],
      [unsent('attendance', 'updated', inOpenClass)],
      facts,
    );
    expect(plan).toEqual({
      remove: [{ table: 'attendance', id: 'row' }],
      add: [],
      giveBack: [],
      quarantined: [],
    });
  });

  test('does not delete an assessment that was scored since', () => {
    const deletion = {
      ...entry({ id: 'quiz', class_id: 'open', deleted_at: 1 }),
      table: 'grade_items',
    };
    const score = unsent('grade_scores', 'created', { grade_item_id: 'quiz', student_id: 'ana' });
    expect(reconcile([deletion]).giveBack).toEqual([deletion]);
    expect(reconcile([deletion], [score])).toMatchObject({
      giveBack: [],
      quarantined: [],
      remove: [],
    });
  });

  test('expires, but not while its learner is held for review', () => {
    const old = entry({ ...inOpenClass, id: 'old' }, 900);
    const held = (id: string) =>
      ({ kind: 'deleted', table: 'students', id, ownerId: OWNER, code: '', heldAt: 0 }) as const;
    expect(withoutExpired([old, entry({})], [held('ben')], 900)).toHaveLength(1);
    expect(withoutExpired([old, entry({})], [held('ana')], 900)).toHaveLength(2);
  });
});

test('a mark that was cleared here and elsewhere leaves nothing to send', () => {
  const cleared = (class_id: string) =>
    unsent('attendance', 'updated', { ...inOpenClass, class_id, deleted_at: 7 });
  const reconcile = (change: UnsentRow) =>
    reconcileUnsentWork(
      { ...phone, unsent: [change] },
      snapshot({ lacks: ['row'] }),
      OWNER,
      0,
      () => 'new',
    );
  expect(reconcile(cleared('open'))).toMatchObject({ remove: [{ id: 'row' }], quarantined: [] });
  expect(reconcile(cleared('gone')).quarantined).toHaveLength(1);
});

test('a mark saved again in the row of another phone outlives the deletion of that row', () => {
  const mark = { ...inOpenClass, date: 'monday', remarks: null, recorded_by: OWNER };
  const own = unsent('attendance', 'created', { ...mark, id: 'own', status: 'present' });
  const others = unsent('attendance', 'updated', { ...mark, id: 'others', status: 'late' });
  const reconcile = (facts: SnapshotFacts) =>
    reconcileUnsentWork({ ...phone, unsent: [own, others] }, facts, OWNER, 0, () => 'new');
  const plan = reconcile(snapshot({ lacks: ['own', 'others'] }));
  expect(plan).toMatchObject({
    add: [{ row: { id: 'own', _status: 'created', status: 'late' } }],
    quarantined: [],
  });
  expect(plan.remove).toHaveLength(2);
  expect(reconcile(snapshot({ lacks: ['own'] })).remove).toEqual([]);
});

test('work that waited is dropped when the teacher has saved the same mark again', () => {
  const mark = { ...inOpenClass, class_id: 'archived', date: 'monday' };
  const waiting = { table: 'attendance', ownerId: OWNER, expiresAt: 9 } as const;
  const older = { ...waiting, raw: unsent('attendance', 'created', { ...mark, id: 'older' }).row };
  const newer = unsent('attendance', 'created', { ...mark, id: 'newer', class_id: 'open' });
  const inArchived = unsent('attendance', 'created', { ...mark, id: 'newer' });
  const reconcile = (change: UnsentRow) =>
    reconcileUnsentWork(
      { ...phone, unsent: [change], quarantined: [older] },
      snapshot({ lacks: ['older', 'newer'] }),
      OWNER,
      0,
      () => 'new',
    ).quarantined.map(({ raw }) => raw.id);
  expect(reconcile(newer)).toEqual(['older']);
  expect(reconcile(inArchived)).toEqual(['newer']);
});

test.each([
  ['live again', null, 'open', { add: ['new'], quarantined: [] }],
  ['live again in a class archived since', null, 'archived', { add: [], quarantined: ['new'] }],
  ['still deleted', 7, 'open', { add: [], quarantined: [] }],
])(
  'a row whose deletion reached the server unconfirmed, %s',
  (_case, deleted_at, class_id, ids) => {
    const row = { ...inOpenClass, class_id, deleted_at, _changed: 'deleted_at' };
    const reconcile = (facts: SnapshotFacts) =>
      reconcileUnsentWork(
        { ...phone, unsent: [unsent('attendance', 'updated', row)], deletionWasSent: () => true },
        facts,
        OWNER,
        0,
        () => 'new',
      );
    const plan = reconcile(snapshot({ lacks: ['row'] }));
    expect(plan.remove).toEqual([{ table: 'attendance', id: 'row' }]);
    expect(plan.add.map((change) => [change.row.id, change.row._status])).toEqual(
      ids.add.map((id) => [id, 'created']),
    );
    expect(plan.quarantined.map(({ raw }) => raw.id)).toEqual(ids.quarantined);
    if (class_id === 'open') expect(reconcile(snapshot()).remove).toEqual([]);
  },
);

test.each([
  ['open', false],
  ['archived', true],
])(
  'the deletion of a new mark is sent until it is confirmed, in a class that is %s',
  (class_id, isGone) => {
    const change = unsent('attendance', 'created', { ...inOpenClass, class_id, deleted_at: 7 });
    const plan = reconcileUnsentWork(
      { ...phone, unsent: [change], deletionWasSent: () => true },
      snapshot({ lacks: ['row'] }),
      OWNER,
      0,
      () => 'new',
    );
    const remove = isGone ? [{ table: 'attendance', id: 'row' }] : [];
    expect(plan).toEqual({ remove, add: [], giveBack: [], quarantined: [] });
  },
);
