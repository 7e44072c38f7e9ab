import type { Session } from '@supabase/supabase-js';
import { useSessionStore } from '@/backend/session/sessionStore';
import { prepareAccount } from './prepareAccount';
import { prepareStoredAccount, takePreparation } from './prepareAhead';

jest.mock('./prepareAccount', () => ({ prepareAccount: jest.fn(async () => undefined) }));

const signIn = (id: string | null, isOnboarded = true) =>
  useSessionStore.setState({
    session: id
      ? ({ user: { id, user_metadata: { elom_onboarded: isOnboarded } } } as unknown as Session)
      : null,
  });
const prepared = () => jest.mocked(prepareAccount).mock.calls.map(([userId]) => userId);

test('the stored account is prepared once, and anew after it was signed out', async () => {
  const stop = prepareStoredAccount();
  signIn('ana', false);
  expect(prepared()).toEqual([]);
  jest.mocked(prepareAccount).mockRejectedValueOnce(new Error('No room'));
  signIn('ana');
  // Renewed tokens are a change of the session, too.
  signIn('ana');
  await expect(takePreparation('ana', () => true)).rejects.toThrow('No room');
  expect(prepared()).toEqual(['ana']);
  await takePreparation('ana', () => true);
  expect(prepared()).toEqual(['ana', 'ana']);
  stop();
});

test('records that a sign-out has closed are not taken for open', async () => {
  jest.mocked(prepareAccount).mockClear();
  signIn(null);
  const stop = prepareStoredAccount();
  signIn('ana');
  signIn(null);
  signIn('ana');
  expect(prepared()).toEqual(['ana']);
  await takePreparation('ana', () => true);
  expect(prepared()).toEqual(['ana', 'ana']);
  stop();
});
