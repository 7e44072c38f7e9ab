import { makeFakeClock } from '@/platform/fakeClock';
import { noticeUnansweredRenewals, onUnansweredRenewal } from './unansweredRenewal';
import { TIMEOUT } from './withTimeout';

const RENEWAL = 'https://abc.example.com/auth/v1/token?grant_type=refresh_token';

test('a renewal without an answer is given up and told of; other requests may take their time', async () => {
  const clock = makeFakeClock();
  const signals: (AbortSignal | null | undefined)[] = [];
  const call = noticeUnansweredRenewals((_input, init) => {
    signals.push(init?.signal);
    return new Promise(() => {});
  }, clock);
  const tell = jest.fn();
  const stopListening = onUnansweredRenewal(tell);
  const failed = jest.fn();

  call('https://abc.example.com/functions/v1/sync-pull').catch(failed);
  await clock.advance(TIMEOUT.request);
  expect(failed).not.toHaveBeenCalled();

  call(RENEWAL).catch(failed);
  await clock.advance(TIMEOUT.request - 1);
  expect(tell).not.toHaveBeenCalled();
  await clock.advance(1);
  expect(tell).toHaveBeenCalledTimes(1);
  expect(failed).toHaveBeenCalledTimes(1);
  expect(signals.map((signal) => signal?.aborted)).toEqual([undefined, true]);
  stopListening();
});
