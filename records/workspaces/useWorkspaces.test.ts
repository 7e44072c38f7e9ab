import type { Session } from '@supabase/supabase-js';
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { useConnectivityStore } from '@/backend/connectivity/connectivityStore';
import { useSessionStore } from '@/backend/session/sessionStore';
import { database } from '../database';
import { readWorkspaces } from './readWorkspaces';
import { useActiveWorkspaceState } from './useWorkspaces';
import { useWorkspaceStore } from './workspaceStore';

const signIn = (id: string) => {
  useSessionStore.setState({ session: { user: { id } } as Session });
  useConnectivityStore.setState({ ownerId: id, cacheReady: true });
};

beforeEach(async () => {
  signIn('me');
  await useWorkspaceStore.getState().clear();
  await database.write(async (block) => {
    await block.reset();
    await block.collection('schools').createAll([
      { id: 'beta', name: 'Beta' },
      { id: 'zeta', name: 'Zeta', isPersonal: true },
      { id: 'alpha', name: 'alpha', logoUrl: 'alpha.png' },
      { id: 'left', name: 'Left' },
      { id: 'closed', name: 'Closed', deletedAt: new Date() },
    ]);
    await block.collection('school_years').createAll([
      { id: 'beta 2025', schoolId: 'beta' },
      { id: 'beta 2026', schoolId: 'beta', isActive: true },
      { id: 'left 2025', schoolId: 'left' },
      { id: 'left 2026', schoolId: 'left' },
    ]);
  });
});

const addMemberships = (memberships: Record<string, string>) =>
  database.write((block) =>
    block.collection('school_memberships').createAll(
      Object.entries(memberships).map(([schoolId, status]) => ({
        profileId: 'me',
        schoolId,
        status,
      })),
    ),
  );

const addClass = (schoolId: string, schoolYearId: string, values = {}) =>
  database.write((block) =>
    block.collection('classes').create({
      schoolId,
      schoolYearId,
      teacherId: 'me',
      accessMode: 'teacher_managed',
      ...values,
    }),
  );

const names = async () => (await readWorkspaces()).map(({ name }) => name);

test('every live school is offered until memberships arrive, the personal one first', async () => {
  expect(await names()).toEqual(['Zeta', 'alpha', 'Beta', 'Left']);
});

test('then the schools of active memberships, and those with a class of one’s own', async () => {
  await addMemberships({ alpha: 'active', left: 'inactive', beta: 'inactive' });
  expect(await names()).toEqual(['alpha']);
  await addClass('left', 'left 2025', { isArchived: true });
  await addClass('beta', 'beta 2026', { accessMode: 'school_managed' });
  expect(await names()).toEqual(['alpha', 'Left']);
});

test('classes of the current year count: the active one, else the first', async () => {
  await addClass('beta', 'beta 2025');
  await addClass('beta', 'beta 2026');
  await addClass('beta', 'beta 2026', { isArchived: true });
  await addClass('beta', 'beta 2026', { teacherId: 'other' });
  await addClass('left', 'left 2025');
  await addClass('alpha', '');
  const workspaces = await readWorkspaces();
  const found = workspaces.map(({ id, currentClasses, hasCurrentClasses }) => [
    id,
    currentClasses,
    hasCurrentClasses,
  ]);
  expect(found).toEqual([
    ['zeta', 0, false],
    ['alpha', 0, false],
    ['beta', 1, true],
    ['left', 1, true],
  ]);
});

test.each([
  ['the first with current classes', true, 'beta'],
  ['the first of all', false, 'zeta'],
])('without a choice, %s is chosen', async (_case, hasClass, expected) => {
  if (hasClass) await addClass('beta', 'beta 2026');
  const { result } = renderHook(useActiveWorkspaceState);
  expect(result.current).toEqual({ loading: true, workspace: null });
  await act(() => useWorkspaceStore.getState().hydrate());
  await waitFor(() => expect(result.current.workspace?.id).toBe(expected));
  expect(result.current.loading).toBe(false);
});

test('a chosen workspace that is no longer offered is not replaced', async () => {
  await useWorkspaceStore.getState().hydrate();
  useWorkspaceStore.getState().setActive('closed');
  const { result } = renderHook(useActiveWorkspaceState);
  await waitFor(() => expect(result.current).toEqual({ loading: false, workspace: null }));
  expect(useWorkspaceStore.getState().activeId).toBe('closed');
});

test('nobody signed in: the refusal reaches the caller, and no other read fails unheard', async () => {
  const unheard = jest.fn();
  process.once('unhandledRejection', unheard);
  useSessionStore.setState({ session: null });
  await expect(readWorkspaces()).rejects.toThrow('Sign in to open your local records.');
  await new Promise((resolve) => setTimeout(resolve, 5));
  process.off('unhandledRejection', unheard);
  expect(unheard).not.toHaveBeenCalled();
});

test('no workspace is shown while the records belong to another account', async () => {
  useConnectivityStore.setState({ ownerId: 'other' });
  await useWorkspaceStore.getState().hydrate();
  const { result } = renderHook(useActiveWorkspaceState);
  await act(async () => {});
  expect(result.current).toEqual({ loading: true, workspace: null });
});
