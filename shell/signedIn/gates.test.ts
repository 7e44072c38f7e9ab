import { type Gate, type GateInputs, gateFor } from './gates';

const OPEN: GateInputs = {
  userId: 'ana',
  isOnboarded: true,
  hasFailed: false,
  preparedFor: 'ana',
  cacheReady: true,
  choicePendingFor: null,
  isWorkspaceLost: false,
  path: '/',
};
const choosing = { choicePendingFor: 'ana' };
const empty = { cacheReady: false };

test.each<[string, Partial<GateInputs>, Gate]>([
  ['everything is in place', {}, 'screens'],
  ['nobody is signed in', { userId: null, hasFailed: true }, 'splash'],
  ['onboarding comes before a failure', { isOnboarded: false, hasFailed: true }, 'onboarding'],
  [
    'a failure comes before the splash',
    { hasFailed: true, preparedFor: null },
    'preparation-error',
  ],
  ['another account’s records are open', { preparedFor: 'ben' }, 'splash'],
  ['the phone is new', { ...empty }, 'first-download'],
  ['the download comes before the choice', { ...empty, ...choosing }, 'first-download'],
  ['what may hold up the download', { ...empty, path: '/devices' }, 'screens'],
  [
    'no choice among workspaces not yet here',
    { ...empty, ...choosing, path: '/settings' },
    'screens',
  ],
  ['only these very addresses', { ...empty, path: '/sync/' }, 'first-download'],
  ['a workspace is to be chosen', choosing, 'workspace-choice'],
  ['the settings don’t help to choose', { ...choosing, path: '/settings' }, 'workspace-choice'],
  ['joining a school does', { ...choosing, path: '/join-school' }, 'screens'],
  ['the chosen workspace is no longer there', { isWorkspaceLost: true }, 'workspace-choice'],
  ['the choice is another teacher’s', { choicePendingFor: 'ben' }, 'screens'],
])('%s', (_case, inputs, gate) => {
  expect(gateFor({ ...OPEN, ...inputs })).toBe(gate);
});
