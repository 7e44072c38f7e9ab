import { emptyTableChange } from './changeSet';
import { itemsToChanges, orderedItems } from './uploadItems';

const changes = {
  sections: { created: [], updated: [], deleted: ['oldSection'] },
  attendance: { created: [{ id: 'mark' }], updated: [], deleted: ['oldMark'] },
  account_notices: { created: [], updated: [{ id: 'notice' }], deleted: [] },
  enrollments: { created: [{ id: 'enrolment' }], updated: [{ id: 'dropped' }], deleted: [] },
  classes: { created: [{ id: 'class' }], updated: [], deleted: [] },
};

test('parents come before children, and go after them', () => {
  expect(orderedItems(changes).map(({ id }) => id)).toEqual([
    'class',
    'enrolment',
    'dropped',
    'mark',
    'notice',
    'oldMark',
    'oldSection',
  ]);
});

test('the records make the same changes again', () => {
  expect(itemsToChanges(orderedItems(changes), Object.keys(changes))).toEqual(changes);
  expect(itemsToChanges([], ['students'])).toEqual({ students: emptyTableChange() });
});
