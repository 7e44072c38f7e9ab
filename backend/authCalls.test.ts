/*
 * Runs four calls that never answer through `limitAuthCalls`, on a fake clock, to see which are
 * ended and with what message.
 */
import { makeFakeClock } from '@/platform/fakeClock';
import { dropAuthCalls, limitAuthCalls } from './authCalls';
import { TIMEOUT } from './withTimeout';

const AUTH = 'https://abc.example.com/auth/v1';

test('a call of the auth service ends with its time, or with a sign-out; others go on', async () => {
  const clock = makeFakeClock();
  const signals: (AbortSignal | null | undefined)[] = [];
  const call = limitAuthCalls((_input, init) => {
    signals.push(init?.signal);
    return new Promise((_, reject) => {
      init?.signal?.addEventListener('abort', () => reject(new Error('aborted')));
    });
  }, clock);
  const failed = jest.fn();
  const begin = (address: string) => void call(address).catch(({ message }) => failed(message));

  begin('https://abc.example.com/rest/v1/profiles');
  begin(`${AUTH}/token?grant_type=refresh_token`);
  begin(`${AUTH}/user`);
  // Only the first `/user` call runs out of time here. Its timeout rejects before the abort, hence
  // 'Network request failed' and not 'aborted'.
  await clock.advance(TIMEOUT.request);
  begin(`${AUTH}/user`);
  dropAuthCalls();
  await clock.advance(0);
  // The first two calls got no signal, as one is no auth address and the other renews a token;
  // they stay pending and report no failure.
  expect(signals.map((signal) => signal?.aborted)).toEqual([undefined, undefined, true, true]);
  expect(failed.mock.calls).toEqual([['Network request failed'], ['aborted']]);
});
