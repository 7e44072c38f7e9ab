/*
 * Compares pairs of values with `same`, each listed with the answer it must give: scalars as
 * `Object.is` does, dates by their time, lists and plain records by what they hold.
 */
import { same } from './same';

/**
 * Its prototype is neither `Object.prototype` nor null, so `same` says false even for one instance
 * and itself, and for lists that hold it.
 */
class Mark {
  status = 'present';
}
const mark = new Mark();
/**
 * To `typeof` a function is no object, so identity decides; two functions written alike would
 * differ.
 */
const read = () => null;

test.each([
  ['equal texts', 'a', 'a', true],
  ['a number and its text', 1, '1', false],
  ['two that are no number', Number.NaN, Number.NaN, true],
  ['zero and minus zero', 0, -0, false],
  ['one operation', read, read, true],
  ['null and an empty record', null, {}, false],
  ['equal times', new Date(5), new Date(5), true],
  ['different times', new Date(5), new Date(6), false],
  ['two invalid dates', new Date('x'), new Date('y'), false],
  ['a date and a record', new Date(5), {}, false],
  ['equal lists', [1, [2]], [1, [2]], true],
  ['lists in another order', [1, 2], [2, 1], false],
  ['a list and a record', [], {}, false],
  ['fields in another order', { a: 1, b: [2] }, { b: [2], a: 1 }, true],
  ['a field without value', { a: undefined }, {}, false],
  ['as many fields, but others', { a: undefined }, { b: undefined }, false],
  ['a field named like a built-in one', { toString: undefined }, { b: 1 }, false],
  ['an instance and itself', mark, mark, false],
  ['lists of one instance', [mark], [mark], false],
  ['a set and itself', new Set(), new Set(), false],
])('%s', (_case, a, b, expected) => {
  expect(same(a, b)).toBe(expected);
});
