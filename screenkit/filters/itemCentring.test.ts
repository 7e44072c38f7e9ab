import { makeFakeClock } from '@/platform/fakeClock';
import { makeItemCentring } from './itemCentring';

function makeRail() {
  const scrolls: [x: number, animated: boolean][] = [];
  const clock = makeFakeClock(0);
  const centring = makeItemCentring((x, animated) => scrolls.push([x, animated]), clock);
  return { scrolls, centring, settle: () => clock.advance(100) };
}

test('a rail scrolls once for all that is laid out, and smoothly only from then on', async () => {
  const { scrolls, centring, settle } = makeRail();
  centring.follow({ index: 5, key: 'may' }, false);
  await settle();
  expect(scrolls).toEqual([]);

  for (let index = 0; index < 10; index += 1)
    centring.setItem(index, { x: index * 100, width: 100 });
  centring.setViewport(300);
  centring.setContent(1000);
  await settle();
  expect(scrolls).toEqual([[400, false]]);

  centring.setItem(0, { x: 0, width: 100 });
  await settle();
  expect(scrolls).toHaveLength(1);

  centring.follow({ index: 8, key: 'august' }, false);
  await settle();
  centring.follow({ index: 0, key: 'january' }, true);
  await settle();
  expect(scrolls.slice(1)).toEqual([
    [700, true],
    [0, false],
  ]);
});
