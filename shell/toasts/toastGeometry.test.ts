import { foldedPlace, layOutToasts, spreadOffset } from './toastGeometry';

const phone = {
  window: { width: 360, height: 780 },
  insets: { top: 24, right: 0, bottom: 16, left: 0 },
  keyboardTop: Number.POSITIVE_INFINITY,
};

test('the cards share the height of the tallest, and unmeasured ones count with an estimate', () => {
  const one = layOutToasts(phone, [undefined]);
  expect(one).toMatchObject({ width: 344, left: 8, top: 24, height: 728, cardHeight: 62 });
  expect(one.travel).toBe(64);

  const three = layOutToasts(phone, [70, 112, undefined]);
  expect(three).toMatchObject({ cardHeight: 112, spreadHeight: 376, travel: 128 });
  expect(three.scrollable).toBe(false);
  expect([0, 1, 2].map((index) => spreadOffset(index, 112))).toEqual([8, 132, 256]);
});

test('it stands in the middle of a wide window, and above the keyboard', () => {
  const turned = { ...phone, window: { width: 780, height: 360 }, keyboardTop: 140 };
  const layout = layOutToasts({ ...turned, insets: { ...phone.insets, left: 40 } }, [70, 70]);
  expect(layout).toMatchObject({ width: 456, left: 182, height: 104, scrollable: true });
});

test('each card of the pile shows a strip below the one before it, and no fourth depth', () => {
  const lowerEdges = [0, 1, 2, 3].map((index) => {
    const { offset, scale } = foldedPlace(index, 100);
    return Math.round(offset + 50 + 50 * scale);
  });
  expect(lowerEdges).toEqual([108, 120, 132, 132]);
});
