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

test('a draft left unsaved stays, and an untouched one follows what sync has brought', () => {
  claimDraft(saved('math', { ana: 'present' }), null);
  claimDraft(saved('math', { ana: 'late', ben: 'present' }), null);
  expect(draft()).toMatchObject({ marks: { ana: 'late', ben: 'present' }, cursor: 2 });
  draft().setMark('ben', 'absent');
  claimDraft(saved('math', { ana: 'excused' }), null);
  expect(draft().marks).toEqual({ ana: 'late', ben: 'absent' });
});

test('an untouched copy gives way to the saved marks', () => {
  claimDraft(saved('math', { ana: 'present' }), null);
  const own = copyDraft();
  draft().reset();
  claimDraft(saved('math', { ana: 'late' }), own);
  expect(draft().marks).toEqual({ ana: 'late' });
});
