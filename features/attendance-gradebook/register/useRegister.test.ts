import { act, renderHook } from '@testing-library/react-native';
import { dateKey } from '@/domain/schedule/dateKeys';
import { database } from '@/records/database';
import { useAttendanceDraft } from '@/records/drafts/attendanceDraftStore';
import { beginWithRecords } from '@/records/testing/beginWithRecords';
import type { DayRegister } from './registerBook';
import { useRegister } from './useRegister';

const ANA = 'a0000000-0000-4000-8000-000000000000';
const BEN = 'b0000000-0000-4000-8000-000000000000';
const learner = (id: string) => ({ id, name: id, lrn: '', todayStatus: null, flag: null });
const SAVED: DayRegister = { roster: [learner(ANA), learner(BEN)], marks: {}, remarks: {} };

beforeEach(async () => {
  useAttendanceDraft.getState().reset();
  await beginWithRecords(async (block) => {
    await block.collection('schools').create({ id: 'home', isPersonal: true });
    await block
      .collection('classes')
      .create({ id: 'math', schoolId: 'home', teacherId: 'me', accessMode: 'teacher_managed' });
    for (const id of [ANA, BEN]) {
      await block.collection('students').create({ id, schoolId: 'home' });
      await block
        .collection('enrollments')
        .create({ classId: 'math', studentId: id, enrolledAt: dateKey() });
    }
  });
});

const savedMarks = async () =>
  (await database.collection('attendance').fetch()).map(({ studentId }) => studentId);

function openRegister(classId: string, onSaved = jest.fn(), shown = SAVED) {
  return renderHook(
    ({ stored }: { stored: DayRegister }) => {
      const saved = { ...stored, loading: false, error: null };
      return useRegister({ classId, date: dateKey(), saved, onSaved });
    },
    { initialProps: { stored: shown } },
  );
}

test('a mark made while the save waits for its turn is kept for the next one', async () => {
  const onSaved = jest.fn();
  const { result } = openRegister('math', onSaved);

  act(() => result.current.mark(ANA, 'present'));
  await act(async () => {
    const isSaved = result.current.save();
    result.current.mark(BEN, 'late');
    await isSaved;
  });
  expect(await savedMarks()).toEqual([ANA]);
  expect(result.current).toMatchObject({ isUnsaved: true, counts: { present: 1, late: 1 } });
  expect(onSaved).not.toHaveBeenCalled();

  // A hurried second press is part of the first.
  await act(async () => {
    await Promise.all([result.current.save(), result.current.save()]);
  });
  expect(await savedMarks()).toEqual([ANA, BEN]);
  expect(useAttendanceDraft.getState()).toMatchObject({ key: null, marks: {} });
  expect(onSaved).toHaveBeenCalledTimes(1);
});

test('so it is when another register has been opened before the save ends', async () => {
  const math = openRegister('math');
  act(() => math.result.current.mark(ANA, 'present'));
  const { save, mark } = math.result.current;
  let isSaved: Promise<void> | undefined;
  act(() => {
    isSaved = save();
    mark(BEN, 'late');
  });
  math.unmount();
  const arts = openRegister('arts');
  await act(() => isSaved);
  arts.unmount();
  expect(await savedMarks()).toEqual([ANA]);
  expect(openRegister('math').result.current).toMatchObject({
    isUnsaved: true,
    counts: { late: 1 },
  });
});

test('what a sync brings during the save, or was typed and deleted before, keeps no register open', async () => {
  const onSaved = jest.fn();
  const { result, rerender } = openRegister('math', onSaved);
  act(() => result.current.mark(ANA, 'present'));
  act(() => result.current.note(ANA, 'F'));
  act(() => result.current.note(ANA, ''));
  let isSaved: Promise<void> | undefined;
  act(() => {
    isSaved = result.current.save();
  });
  rerender({ stored: { ...SAVED, marks: { [ANA]: 'present', [BEN]: 'absent' } } });
  await act(() => isSaved);
  expect(onSaved).toHaveBeenCalledTimes(1);
  expect(result.current.isUnsaved).toBe(false);
});

test.each([
  ['this register', null],
  ['another one that was opened meanwhile', 'arts'],
])(
  'a mark and a note that are taken back while the save waits keep nothing unsaved, with %s in front',
  async (_case, opened) => {
    const onSaved = jest.fn();
    const { result } = openRegister('math', onSaved);
    act(() => result.current.mark(ANA, 'present'));
    const { save, mark, note } = result.current;
    let isSaved: Promise<void> | undefined;
    act(() => {
      isSaved = save();
      mark(ANA, 'late');
      note(ANA, 'F');
      mark(ANA, 'present');
      note(ANA, '');
    });
    if (opened) openRegister(opened);
    await act(() => isSaved);
    expect(onSaved).toHaveBeenCalledTimes(1);
    expect(result.current.hasUnsaved()).toBe(false);
  },
);

test('a save leaves the marks alone that another phone has corrected since they were drawn', async () => {
  const mark = { classId: 'math', studentId: ANA, date: dateKey(), status: 'absent' as const };
  await database.write((block) => block.collection('attendance').create(mark));
  const { result } = openRegister('math', jest.fn(), { ...SAVED, marks: { [ANA]: 'present' } });
  act(() => result.current.mark(BEN, 'late'));
  await act(() => result.current.save());
  const marks = await database.collection('attendance').fetch();
  expect(marks.map(({ status }) => status).sort()).toEqual(['absent', 'late']);
});

test('undo gives a learner the saved mark back, which no save would take away', async () => {
  const { result } = openRegister('math', jest.fn(), { ...SAVED, marks: { [ANA]: 'absent' } });
  act(() => result.current.startOver());
  act(() => result.current.markCurrent(ANA, 'late'));
  act(() => result.current.undo());
  expect(result.current).toMatchObject({ cursor: 0, counts: { absent: 1, late: 0 } });

  // Also one that has just been saved, and is yet to be read.
  act(() => result.current.markCurrent(ANA, 'excused'));
  await act(async () => {
    const isSaved = result.current.save();
    result.current.markCurrent(BEN, 'late');
    await isSaved;
  });
  act(() => result.current.undo());
  act(() => result.current.undo());
  expect(result.current).toMatchObject({ cursor: 0, counts: { excused: 1, late: 0 } });
});

test('a mark that is undone during the save, which stores it, keeps no register open', async () => {
  const onSaved = jest.fn();
  const { result } = openRegister('math', onSaved);
  act(() => result.current.markCurrent(ANA, 'present'));
  await act(async () => {
    const isSaved = result.current.save();
    result.current.undo();
    await isSaved;
  });
  expect(await savedMarks()).toEqual([ANA]);
  expect(onSaved).toHaveBeenCalledTimes(1);
  expect(result.current.hasUnsaved()).toBe(false);
});

test.each([
  ['its register in front', null],
  ['another one opened during the save', 'during'],
  ['another one opened after the save', 'after'],
])(
  'a mark that is set back to what it was before the save is kept, with %s',
  async (_case, opened) => {
    const math = openRegister('math', jest.fn(), { ...SAVED, marks: { [ANA]: 'late' } });
    act(() => math.result.current.mark(ANA, 'present'));
    const { save, mark } = math.result.current;
    let isSaved: Promise<void> | undefined;
    act(() => {
      isSaved = save();
      mark(ANA, 'late');
    });
    if (opened) math.unmount();
    if (opened === 'during') openRegister('arts');
    await act(() => isSaved);
    if (opened === 'after') openRegister('arts');
    const stored = { ...SAVED, marks: { [ANA]: 'present' as const } };
    if (!opened) math.rerender({ stored });
    const { result } = opened ? openRegister('math', jest.fn(), stored) : math;
    expect(result.current).toMatchObject({ isUnsaved: true, counts: { late: 1, present: 0 } });
  },
);
