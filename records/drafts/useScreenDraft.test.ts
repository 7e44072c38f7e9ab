import { act, renderHook } from '@testing-library/react-native';
import { useAttendanceDraft } from './attendanceDraftStore';
import { useGradeScoreDraft } from './gradeScoreDraftStore';
import { closeKeptDrafts, openKeptDrafts } from './keptDrafts';
import { registerDraft, type SavedRegister } from './registerDraft';
import { scoreDraft } from './scoreDraft';
import { claimDraft, useScreenDraft } from './useScreenDraft';

const draft = () => useAttendanceDraft.getState();
const typed = () => useGradeScoreDraft.getState();
const saved = (key: string, marks: SavedRegister['marks'] = {}): SavedRegister => ({
  key,
  marks,
  remarks: {},
  rosterIds: ['ana', 'ben'],
});
const claim = (register: SavedRegister) => claimDraft(registerDraft, register);

beforeEach(() => {
  draft().reset();
  typed().reset();
});

/** What is left in memory when the app is opened after its end. */
async function restart() {
  await closeKeptDrafts();
  draft().reset();
  typed().reset();
  await openKeptDrafts();
}

afterAll(closeKeptDrafts);

test('each register brings its unsaved marks back, after others and after a restart', async () => {
  await openKeptDrafts();
  const open = (register: SavedRegister) =>
    renderHook(() => useScreenDraft(registerDraft, register.key, register));

  const math = open(saved('math:2026-09-14'));
  act(() => {
    draft().setMark('ana', 'late');
    draft().advance(2);
  });
  const arts = open(saved('arts:2026-09-14', { ben: 'absent' }));
  expect(draft()).toMatchObject({ key: 'arts:2026-09-14', marks: { ben: 'absent' }, dirty: false });
  act(() => draft().setMark('ana', 'absent'));
  expect([math, arts].map(({ result }) => result.current.hasUnsaved())).toEqual([true, true]);
  math.unmount();
  arts.unmount();

  await restart();
  const again = open(saved('math:2026-09-14', { ben: 'excused' }));
  expect(again.result.current).toMatchObject({ isCurrent: true, isUnsaved: true });
  expect(draft()).toMatchObject({ marks: { ana: 'late', ben: 'excused' }, cursor: 1 });
  act(() => again.result.current.drop());
  again.unmount();

  await restart();
  claim(saved('math:2026-09-14'));
  expect(draft()).toMatchObject({ marks: {}, dirty: false });
  claim(saved('arts:2026-09-14'));
  expect(draft()).toMatchObject({ marks: { ana: 'absent' }, dirty: true });
});

test('typed scores are found as they were left, but for what was saved elsewhere since', async () => {
  await openKeptDrafts();
  const open = (key: string, scores: { [studentId: string]: number | null }) => {
    const sheet = { key, scores };
    return renderHook(() => useScreenDraft(scoreDraft, key, sheet));
  };
  const quiz = open('quiz', { ana: 10, ben: 7, carla: null, emil: null });
  act(() => {
    typed().setValue('ana', '');
    typed().setValue('dora', '8.');
    typed().setValue('carla', '5');
    typed().setValue('carla', '');
    typed().setValue('emil', ' ');
  });
  quiz.unmount();
  open('exam', {}).unmount();
  expect(typed()).toMatchObject({ key: 'exam', values: {} });

  await restart();
  open('quiz', { ana: 10, ben: 9, carla: 4, emil: 6 });
  expect(typed()).toMatchObject({
    values: { ana: '', ben: '9', carla: '4', dora: '8.', emil: '6' },
    initialScores: { ben: 9 },
    dirty: true,
  });
});

test('what sync brings shows at once, but for what the teacher has changed', () => {
  claim(saved('math', { ana: 'present' }));
  claim(saved('math', { ana: 'late', ben: 'present' }));
  expect(draft()).toMatchObject({ marks: { ana: 'late', ben: 'present' }, cursor: 2 });

  draft().setMark('ben', 'absent');
  const { marks } = draft();
  claim(saved('math', { ana: 'late', ben: 'present' }));
  expect(draft().marks).toBe(marks);
  claim(saved('math', { ana: 'excused', ben: 'late' }));
  expect(draft()).toMatchObject({ marks: { ana: 'excused', ben: 'absent' }, dirty: true });

  draft().seek(1);
  draft().stepBack(['ana', 'ben']);
  claim(saved('math', { ana: 'excused', ben: 'late', carla: 'present' }));
  expect(draft().marks).toEqual({ ben: 'absent', carla: 'present' });
});

test.each<[string, string[], string | undefined]>([
  ['others join', ['ana', 'ben', 'carla', 'dora', 'ed'], 'carla'],
  ['this one is dropped', ['ben', 'dora'], 'dora'],
  ['this one and the rest are dropped', ['ben'], undefined],
])('the learner in focus stays, or the next one follows, when %s', (_case, rosterIds, focus) => {
  claim({ ...saved('math'), rosterIds: ['ben', 'carla', 'dora'] });
  draft().setMark('ben', 'late');
  draft().advance(3);
  claim({ ...saved('math'), rosterIds });
  expect(rosterIds[draft().cursor]).toBe(focus);
});

test('marks saved on one screen are not unsaved on another one of the same register', () => {
  const register = saved('math');
  const beneath = renderHook(() => useScreenDraft(registerDraft, 'math', register));
  const above = renderHook(() => useScreenDraft(registerDraft, 'math', register));
  act(() => draft().setMark('ana', 'late'));
  expect(beneath.result.current.hasUnsaved()).toBe(true);
  act(() => above.result.current.drop());
  expect(beneath.result.current.hasUnsaved()).toBe(false);
});
