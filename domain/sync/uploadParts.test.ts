import type { UploadItem } from './uploadItems';
import { uploadParts } from './uploadParts';

const made = (table: string, id: string, columns: object = {}): UploadItem => {
  return { table, kind: 'created', id, row: { id, ...columns } };
};
const marks = (count: number, columns: object = {}) =>
  Array.from({ length: count }, (_, index) => made('attendance', `mark ${index + 1}`, columns));

const idsOf = (parts: readonly (readonly UploadItem[])[]) =>
  parts.map((part) => part.map(({ id }) => id).join());

test('a small upload goes whole, a large one in parts and parents first', () => {
  expect(uploadParts([], 3)).toEqual([[]]);
  expect(idsOf(uploadParts(marks(3), 3))).toEqual(['mark 1,mark 2,mark 3']);
  expect(idsOf(uploadParts([made('classes', 'class'), ...marks(3)], 3))).toEqual([
    'class,mark 1,mark 2',
    'mark 3',
  ]);
});

test('scores, of which whole sheets may be refused, hold up no marks', () => {
  const items = [made('grade_items', 'quiz'), made('grade_scores', 'score'), ...marks(2)];
  expect(idsOf(uploadParts(items, 9))).toEqual(['quiz,mark 1,mark 2,score']);
  expect(idsOf(uploadParts(items, 2))).toEqual(['quiz,mark 1', 'mark 2,score']);
});

test.each<[string, UploadItem[], string]>([
  [
    'an assessment that was made and removed offline, and its scores',
    [
      made('grade_items', 'quiz', { deleted_at: 5 }),
      made('grade_scores', 'score', { grade_item_id: 'quiz' }),
    ],
    'quiz,score',
  ],
  [
    'a class that was archived after its last marks',
    [{ table: 'classes', kind: 'updated', id: 'class', row: { id: 'class', is_archived: true } }],
    'class',
  ],
  ['what was deleted', [{ table: 'attendance', kind: 'deleted', id: 'old mark' }], 'old mark'],
])('%s: in the last part, or last in a small upload', (_case, closing, last) => {
  const items = [...closing, ...marks(3, { class_id: 'class' })];
  expect(idsOf(uploadParts(items, 2))).toEqual(['mark 1,mark 2', 'mark 3', last]);
  expect(idsOf(uploadParts(items, 9))).toEqual([`mark 1,mark 2,mark 3,${last}`]);
});
