import { tally, useAttendanceDraft } from './attendanceDraftStore';
import { useGradeScoreDraft } from './gradeScoreDraftStore';

const ROSTER = ['ana', 'ben', 'carla'];
const register = useAttendanceDraft.getState();
const draft = () => useAttendanceDraft.getState();

beforeEach(() => {
  register.reset();
  register.setMode('swipe');
  useGradeScoreDraft.getState().reset();
});

test('a register left unsaved is found as it was, and another one replaces it', () => {
  register.hydrate('math:2026-09-14', { ana: 'present' }, {}, ROSTER);
  expect(draft()).toMatchObject({ cursor: 1, dirty: false });
  register.setMark('ben', 'late');
  register.advance(ROSTER.length);
  register.setRemark('ben', 'Flooded road');
  register.setMode('roster');
  register.hydrate('math:2026-09-14', {}, {}, ROSTER);
  expect(draft()).toMatchObject({
    marks: { ana: 'present', ben: 'late' },
    remarks: { ben: 'Flooded road' },
    cursor: 2,
    dirty: true,
  });
  register.hydrate('art:2026-09-14', { ana: 'late', ben: 'late', carla: 'absent' }, {}, ROSTER);
  expect(draft()).toMatchObject({ cursor: 3, dirty: false, remarks: {}, mode: 'roster' });
  expect(tally(draft().marks)).toEqual({ counted: 3, present: 0, late: 2, absent: 1, excused: 0 });
});

test('the focus stays within the roster, and stepping back takes the mark away', () => {
  register.hydrate('math:2026-09-14', {}, { ana: 'Sick' }, ROSTER);
  register.setMark('ana', 'excused');
  register.stepBack(ROSTER);
  expect(draft()).toMatchObject({ cursor: 0, marks: {}, remarks: { ana: 'Sick' } });
  register.seek(-4);
  expect(draft().cursor).toBe(0);
  register.seek(3);
  register.advance(ROSTER.length);
  expect(draft()).toMatchObject({ cursor: 3, dirty: true });
  register.clearClean('math:2026-09-14');
  expect(draft()).toMatchObject({ key: 'math:2026-09-14', cursor: 0, dirty: false, remarks: {} });
});

test('marking many learners makes new marks, so that an earlier state can be told apart', () => {
  register.hydrate('math:2026-09-14', { ana: 'late' }, {}, ROSTER);
  const before = draft().marks;
  register.markAll(['ben', 'carla'], 'present');
  expect(before).toEqual({ ana: 'late' });
  expect(draft().marks).toEqual({ ana: 'late', ben: 'present', carla: 'present' });
});

test('typed scores stay as typed until another assessment is opened', () => {
  const scores = useGradeScoreDraft.getState();
  scores.hydrate('quiz', { ana: 10, ben: null, carla: 7.5 });
  expect(useGradeScoreDraft.getState().values).toEqual({ ana: '10', carla: '7.5' });
  scores.setValue('ana', '');
  scores.hydrate('quiz', { ana: 10 });
  expect(useGradeScoreDraft.getState()).toMatchObject({
    values: { ana: '', carla: '7.5' },
    dirty: true,
  });
  scores.hydrate('exam', {});
  expect(useGradeScoreDraft.getState()).toMatchObject({ values: {}, dirty: false });
});
