import { act, renderHook } from '@testing-library/react-native';
import { useAttendanceDraft } from '@/records/drafts/attendanceDraftStore';
import { claimDraft, copyDraft, type SavedRegister } from './registerDraft';
import { useRegisterDraft } from './useRegisterDraft';

const draft = () => useAttendanceDraft.getState();
const saved = (key: string, marks: SavedRegister['marks'] = {}): SavedRegister => ({
  key,
  marks,
  remarks: {},
  rosterIds: ['ana', 'ben'],
});

beforeEach(() => draft().reset());

test('unsaved marks come back after another register was opened above them', () => {
  claimDraft(saved('math'), null);
  draft().setMark('ana', 'late');
  draft().advance(2);
  const own = copyDraft();

  claimDraft(saved('arts', { ben: 'absent' }), null);
  expect(draft()).toMatchObject({ key: 'arts', marks: { ben: 'absent' }, dirty: false });
  draft().setMark('ana', 'absent');

  claimDraft(saved('math'), own);
  expect(draft()).toMatchObject({ key: 'math', marks: { ana: 'late' }, dirty: true, cursor: 1 });
});

test('what sync brings shows at once, but for what the teacher has changed', () => {
  claimDraft(saved('math', { ana: 'present' }), null);
  claimDraft(saved('math', { ana: 'late', ben: 'present' }), null);
  expect(draft()).toMatchObject({ marks: { ana: 'late', ben: 'present' }, cursor: 2 });

  draft().setMark('ben', 'absent');
  const { marks } = draft();
  claimDraft(saved('math', { ana: 'late', ben: 'present' }), null);
  expect(draft().marks).toBe(marks);
  claimDraft(saved('math', { ana: 'excused', ben: 'late' }), null);
  expect(draft()).toMatchObject({ marks: { ana: 'excused', ben: 'absent' }, dirty: true });

  draft().seek(1);
  draft().stepBack(['ana', 'ben']);
  claimDraft(saved('math', { ana: 'excused', ben: 'late', carla: 'present' }), null);
  expect(draft().marks).toEqual({ ben: 'absent', carla: 'present' });
});

test('an untouched copy gives way to the saved marks', () => {
  claimDraft(saved('math', { ana: 'present' }), null);
  const own = copyDraft();
  draft().reset();
  claimDraft(saved('math', { ana: 'late' }), own);
  expect(draft().marks).toEqual({ ana: 'late' });
});

test.each<[string, string[], string | undefined]>([
  ['others join', ['ana', 'ben', 'carla', 'dora', 'ed'], 'carla'],
  ['this one is dropped', ['ben', 'dora'], 'dora'],
  ['this one and the rest are dropped', ['ben'], undefined],
])('the learner in focus stays, or the next one follows, when %s', (_case, rosterIds, focus) => {
  claimDraft({ ...saved('math'), rosterIds: ['ben', 'carla', 'dora'] }, null);
  draft().setMark('ben', 'late');
  draft().advance(3);
  claimDraft({ ...saved('math'), rosterIds }, null);
  expect(rosterIds[draft().cursor]).toBe(focus);
});

test('marks saved on one screen are not unsaved on another one of the same register', () => {
  const register = saved('math');
  const beneath = renderHook(() => useRegisterDraft('math', register));
  const above = renderHook(() => useRegisterDraft('math', register));
  act(() => draft().setMark('ana', 'late'));
  expect(beneath.result.current.hasUnsaved()).toBe(true);
  act(() => above.result.current.finish());
  expect(beneath.result.current.hasUnsaved()).toBe(false);
});
