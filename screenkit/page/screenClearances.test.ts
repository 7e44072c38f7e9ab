import { screenClearances } from './screenClearances';

const plain = { bottomInset: 30, footerHeight: null, aboveDock: false };

test.each([
  ['a pushed page', {}, 54, 0, 24],
  ['a tab screen', { aboveDock: true }, 142, 0, 24],
  ['a page with a footer', { footerHeight: 108 }, 132, 132, 102],
  ['a tab screen with a footer', { footerHeight: 108, aboveDock: true }, 142, 142, 102],
  ['a tab screen with a high footer', { footerHeight: 200, aboveDock: true }, 142, 224, 194],
])('%s keeps its end free', (_case, given, bottomClearance, footerClearance, bottomOffset) => {
  expect(screenClearances({ ...plain, ...given })).toEqual({
    bottomClearance,
    footerClearance,
    bottomOffset,
  });
});
