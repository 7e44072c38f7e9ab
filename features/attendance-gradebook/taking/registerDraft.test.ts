import { useAttendanceDraft } from '@/records/drafts/attendanceDraftStore';
import { claimDraft, copyDraft, type SavedRegister } from './registerDraft';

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
