import { emptyTableChange } from './changeSet';
import { syncChangesToServer, syncRowToDevice, syncRowToServer } from './rowForms';
import {
  carriesAvatarWork,
  changesHaveGradingMetadata,
  gradingChangesForServer,
  TERM_SYNC_REQUIRED_MESSAGE,
} from './serverCapabilities';

const noon = Date.UTC(2026, 5, 1, 12);

test('sends a stored row without bookkeeping and without what the server owns', () => {
  const sent = syncRowToServer({
    id: 'c1',
    _status: 'updated',
    _changed: 'room',
    meeting_days: 'mon,wed',
    date: '2026-06-01',
    created_at: noon,
    updated_at: noon,
    deleted_at: null,
    risk_evaluated_at: noon,
    consent_given_at: noon,
    details: '{"observed":3}',
    avatar_config: null,
    max_score: 20,
  });
  expect(sent).toEqual({
    id: 'c1',
    meeting_days: ['mon', 'wed'],
    date: '2026-06-01',
    consent_given_at: '2026-06-01T12:00:00.000Z',
    details: { observed: 3 },
    avatar_config: null,
    max_score: 20,
  });
  expect(syncRowToServer({ id: 'c1', meeting_days: '' }).meeting_days).toBeNull();
});

test('stores a downloaded row in the forms of the phone', () => {
  const stored = syncRowToDevice({
    id: 'c1',
    created_at: '2026-06-01T12:00:00+00:00',
    deleted_at: null,
    meeting_days: ['mon', 'tue', 'fri'],
    start_time: '07:30:00',
    end_time: '08:20',
    details: null,
    avatar_config: { version: 1 },
  });
  expect(stored).toEqual({
    id: 'c1',
    created_at: noon,
    deleted_at: null,
    meeting_days: 'mon,tue,fri',
    start_time: '07:30',
    end_time: '08:20',
    details: 'null',
    avatar_config: '{"version":1}',
  });
  expect(syncRowToDevice({ id: 's1', avatar_config: null }).avatar_config).toBeNull();
  expect(syncRowToDevice({ id: 'f1' })).toEqual({ id: 'f1' });
  expect(() => syncRowToDevice({ id: 'c1', updated_at: 'yesterday' })).toThrow(RangeError);
});

test('sends deleted rows by their ids, each once', () => {
  const changes = {
    attendance: {
      created: [{ id: 'new' }, { id: 'undone', deleted_at: noon }],
      updated: [
        { id: 'edited', deleted_at: null },
        { id: 'cleared', deleted_at: noon },
      ],
      deleted: ['gone', 'cleared'],
    },
  };
  expect(syncChangesToServer(changes).attendance).toEqual({
    created: [{ id: 'new' }, { id: 'undone' }],
    updated: [{ id: 'edited' }],
    deleted: ['gone', 'cleared', 'undone'],
  });
});

test.each([
  ['quarters need no term grading', { grading_system: 'quarters' }, false],
  ['a class without a system', { grading_system: null }, false],
  ['a term profile', { grading_system: 'quarters', grading_profile: 'shs' }, true],
])('%s', (_case, columns, needsTermGrading) => {
  const row = { id: 'c1', grade_scale: null, grading_profile: null, ...columns };
  const changes = { classes: { ...emptyTableChange(), updated: [row] } };
  expect(changesHaveGradingMetadata(changes)).toBe(needsTermGrading);

  const sentToOldServer = () => gradingChangesForServer(changes, false).classes?.updated;
  if (needsTermGrading) expect(sentToOldServer).toThrow(TERM_SYNC_REQUIRED_MESSAGE);
  else expect(sentToOldServer()).toEqual([{ id: 'c1' }]);

  const [sent] = gradingChangesForServer(changes, true).classes?.updated ?? [];
  expect(sent).toHaveProperty('grade_scale', null);
  expect('grading_system' in (sent ?? {})).toBe(columns.grading_system !== null);
});

test('finds avatar work in new looks and in changed ones', () => {
  const students = emptyTableChange();
  expect(carriesAvatarWork(undefined)).toBe(false);
  expect(carriesAvatarWork({ ...students, created: [{ id: 's', avatar_config: null }] })).toBe(
    false,
  );
  expect(carriesAvatarWork({ ...students, created: [{ id: 's', avatar_config: '{}' }] })).toBe(
    true,
  );
  const edited = (_changed: string) => ({ ...students, updated: [{ id: 's', _changed }] });
  expect(carriesAvatarWork(edited('lrn,avatar_config'))).toBe(true);
  expect(carriesAvatarWork(edited('lrn'))).toBe(false);
});
