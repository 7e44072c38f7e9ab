import { act, renderHook } from '@testing-library/react-native';
import { useEntries } from './useEntries';

type Quiz = { name: string; points: string; days: string[] };

const BLANK: Quiz = { name: '', points: '', days: [] };
const QUIZ: Quiz = { name: 'Quiz 1', points: '20', days: ['Mon'] };

type Opened = { stored: Quiz | null; recordId?: string };

function openForm(opened: Opened) {
  const { result, rerender } = renderHook(
    ({ stored, recordId }: Opened) => useEntries(stored, BLANK, recordId),
    { initialProps: opened },
  );
  return {
    form: () => result.current,
    type: (typed: Partial<Quiz>) => act(() => result.current.change(typed)),
    sync: (stored: Quiz | null, recordId = opened.recordId) => rerender({ stored, recordId }),
  };
}

test('a sync changes what the teacher has not touched', () => {
  const { form, type, sync } = openForm({ stored: null });
  expect(form()).toMatchObject({ entries: BLANK, isChanged: false });
  sync(QUIZ);
  expect(form()).toMatchObject({ entries: QUIZ, isChanged: false, changes: {} });

  type({ name: 'Long Quiz' });
  sync({ name: 'Quiz One', points: '25', days: ['Mon', 'Tue'] });
  expect(form().entries).toEqual({ name: 'Long Quiz', points: '25', days: ['Mon', 'Tue'] });
  expect(form().changes).toEqual({ name: 'Long Quiz' });

  // While the record is out of reach, nothing moves.
  sync(null);
  expect(form().entries.points).toBe('25');
});

test('what is typed back to the stored value, or has been saved, is no change', () => {
  const { form, type, sync } = openForm({ stored: QUIZ });
  type({ days: ['Mon', 'Fri'] });
  expect(form().isChanged).toBe(true);
  type({ days: ['Mon'] });
  expect(form().isChanged).toBe(false);

  type({ points: '30' });
  sync({ ...QUIZ, points: '30' });
  expect(form()).toMatchObject({ isChanged: false, entries: { points: '30' } });
});

test('two changes in one instant are both kept', () => {
  const { form } = openForm({ stored: QUIZ });
  const { change } = form();
  act(() => {
    change({ name: 'Long Quiz' });
    change({ points: '50' });
  });
  expect(form().changes).toEqual({ name: 'Long Quiz', points: '50' });
});

test('a form that turns to another record keeps nothing of the first', () => {
  const { form, type, sync } = openForm({ stored: QUIZ, recordId: 'quiz' });
  type({ name: 'Long Quiz' });
  sync(null, 'exam');
  expect(form()).toMatchObject({ entries: BLANK, isChanged: false });
  sync({ ...QUIZ, name: 'Exam' }, 'exam');
  expect(form()).toMatchObject({ entries: { name: 'Exam' }, isChanged: false });
  type({ name: 'Final Exam' });
  sync(QUIZ, 'quiz');
  expect(form()).toMatchObject({ entries: QUIZ, isChanged: false });
});
