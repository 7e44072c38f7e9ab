import { secureStore } from '@/platform/secureStore';
import { forgetAwaitedPin, isPinAwaited, noteAwaitedPin } from './awaitedPin';

const mockEntries = new Map<string, string>();
jest.mock('@/platform/secureStore', () => ({
  secureStore: {
    get: async (key: string) => mockEntries.get(key) ?? null,
    set: jest.fn(async (key: string, value: string) => void mockEntries.set(key, value)),
    delete: async (key: string) => void mockEntries.delete(key),
  },
}));

const ANA = 'ana@example.com';
const MAILED = Date.parse('2026-09-15T06:45:00+08:00');

beforeEach(() => {
  mockEntries.clear();
  jest.useFakeTimers({ now: MAILED });
});
afterEach(() => jest.useRealTimers());

test.each([
  ['the PIN of a moment ago', ANA, 40, true],
  ['a link, after a PIN of long ago', ANA, 90, false],
  ['a link, after the clock was put back', ANA, -3600, false],
  ['a link, after the PIN of another address', 'ben@example.com', 10, false],
])('an address waits because of %s', async (_reason, email, afterS, isAwaited) => {
  await noteAwaitedPin(ANA);
  jest.setSystemTime(MAILED + afterS * 1000);
  expect(await isPinAwaited(email)).toBe(isAwaited);
});

test('a PIN that was typed, an unreadable note and a store that fails hold nobody up', async () => {
  await noteAwaitedPin(ANA);
  await forgetAwaitedPin();
  expect(await isPinAwaited(ANA)).toBe(false);

  await noteAwaitedPin(ANA);
  for (const key of mockEntries.keys()) mockEntries.set(key, `yesterday ${ANA}`);
  expect(await isPinAwaited(ANA)).toBe(false);

  mockEntries.clear();
  jest.mocked(secureStore.set).mockRejectedValueOnce(new Error('No key.'));
  await noteAwaitedPin(ANA);
  expect(await isPinAwaited(ANA)).toBe(false);
});
