import type { Session } from '@supabase/supabase-js';
import { parsePersistedSession } from './persistedSession';
import { initSessionListener } from './sessionListener';
import { useSessionStore } from './sessionStore';

type Listener = (event: string, session: Session | null) => void;

const mockPhone = {
  emit: (() => {}) as Listener,
  entry: Promise.resolve<string | null>(null),
  release: async () => {},
};
jest.mock('../storage/secureStoreAdapter', () => ({
  secureStoreAdapter: { getItem: () => mockPhone.entry },
}));
jest.mock('../accounts/accounts', () => ({ releaseLocalUserData: () => mockPhone.release() }));
jest.mock('../client', () => ({
  sessionStorageKey: () => 'key',
  backendClient: () => ({
    auth: {
      onAuthStateChange: (listener: Listener) => {
        mockPhone.emit = listener;
        return { data: { subscription: { unsubscribe: () => {} } } };
      },
    },
  }),
}));

const sessionOf = (id: string) =>
  ({ access_token: 'a', refresh_token: 'r', expires_at: 1, user: { id } }) as Session;
const settle = () => new Promise((resolve) => setImmediate(resolve));
const state = () => {
  const { session, isBootstrapping } = useSessionStore.getState();
  return [session?.user.id ?? null, isBootstrapping];
};

let stop = () => {};
/** Starts the listener; the stored session is read when `read` is called. */
function start(stored: Session | null) {
  let read = () => {};
  mockPhone.entry = new Promise((resolve) => {
    read = () => resolve(stored && JSON.stringify(stored));
  });
  useSessionStore.setState({ session: null, isBootstrapping: true });
  stop = initSessionListener();
  return async () => {
    read();
    await settle();
  };
}
afterEach(() => stop());

test.each([
  ['before', true],
  ['after', false],
])(
  'an expired session stays when the client has none, told %s it was read',
  async (_case, first) => {
    const read = start(sessionOf('ana'));
    if (first) mockPhone.emit('INITIAL_SESSION', null);
    await read();
    if (!first) mockPhone.emit('INITIAL_SESSION', null);
    expect(state()).toEqual(['ana', false]);
  },
);

test('a sign-in that comes first decides, and starting up ends with the reading', async () => {
  const read = start(sessionOf('old'));
  mockPhone.emit('SIGNED_IN', sessionOf('new'));
  expect(state()).toEqual(['new', true]);
  await read();
  expect(state()).toEqual(['new', false]);
});

test('without a stored session nobody is signed in', async () => {
  const read = start(null);
  mockPhone.emit('INITIAL_SESSION', null);
  await read();
  expect(state()).toEqual([null, false]);
});

test('the end of a session releases its records, and a failed release leaves the next one alone', async () => {
  let fail = () => {};
  mockPhone.release = () =>
    new Promise((_resolve, reject) => {
      fail = () => reject(new Error('full'));
    });
  await start(sessionOf('ana'))();
  mockPhone.emit('SIGNED_OUT', null);
  expect(state()).toEqual([null, false]);
  mockPhone.emit('SIGNED_IN', sessionOf('bea'));
  fail();
  await settle();
  expect(state()).toEqual(['bea', false]);
});

test('a stopped listener changes nothing', async () => {
  const read = start(sessionOf('ana'));
  stop();
  mockPhone.emit('SIGNED_IN', sessionOf('bea'));
  await read();
  expect(state()).toEqual([null, true]);
});

test.each([
  ['nothing', null],
  ['no JSON', '{'],
  ['no refresh token', '{"access_token":"a","user":{"id":"u"}}'],
  ['an empty user id', '{"access_token":"a","refresh_token":"r","user":{"id":""}}'],
])('%s is no stored session', (_case, text) => {
  expect(parsePersistedSession(text)).toBeNull();
});
