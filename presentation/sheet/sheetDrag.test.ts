import { closesOnRelease, draggedOffset } from './sheetDrag';

test.each([
  ['down, one to one', 40, 40],
  ['up, against resistance', -40, -16],
  ['up, no further than the reserve below the panel', -100, -28],
])('a dragged sheet moves %s', (_way, carried, offset) => {
  expect(draggedOffset(carried)).toBe(offset);
});

test.each([
  ['slowly, a short way down', 60, 0, 600, false],
  ['slowly, far down', 100, 0, 600, true],
  ['slowly, a third of a low sheet down', 51, 0, 150, true],
  ['flung down from where it opened', 1, 501, 600, true],
  ['flung up from far down', 500, -501, 600, false],
  ['moving up slowly, far down', 100, -499, 600, true],
  ['pulled up', -28, 0, 600, false],
])('let go %s', (_how, offset, velocity, sheetHeight, closes) => {
  expect(closesOnRelease(offset, velocity, sheetHeight)).toBe(closes);
});
