import { makeFakeClock } from '@/platform/fakeClock';
import { TIMEOUT, TimeoutError, withTimeout } from './withTimeout';

test('passes an outcome on in time, and fails in its own words after it', async () => {
  const clock = makeFakeClock();
  const wait = <Result>(operation: Promise<Result>) =>
    withTimeout(operation, TIMEOUT.request, 'Too slow.', clock);
  expect(await wait(Promise.resolve(7))).toBe(7);

  const failing = wait(
    new Promise((_resolve, reject) => clock.after(5000, () => reject(new Error('Own')))),
  );
  const slow = wait(new Promise(() => {}));
  const outcomes = Promise.allSettled([failing, slow]);
  await clock.advance(TIMEOUT.request);
  const [own, late] = await outcomes;
  expect(own).toMatchObject({ reason: { message: 'Own', name: 'Error' } });
  expect(late).toMatchObject({ reason: new TimeoutError('Too slow.') });
  expect(clock.waiting()).toBe(0);
});
