import type { Session } from '@supabase/supabase-js';
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { useConnectivityStore } from '@/backend/connectivity/connectivityStore';
import { useSessionStore } from '@/backend/session/sessionStore';
import { database } from '../database';
import { useWorkspaceQuery } from './useWorkspaceQuery';
import { useWorkspaceStore } from './workspaceStore';

const openQuery = (key: string | null) =>
  renderHook(
    (props: { key: string | null }) =>
      useWorkspaceQuery({
        name: 'test',
        tables: ['classes'],
        key: props.key,
        read: async (workspaceId) => `${workspaceId} ${props.key}`,
        initial: 'nothing',
      }),
    { initialProps: { key } },
  );

test('a query follows the workspace and loads only while there is something to wait for', async () => {
  await database.write(async (block) => {
    await block.reset();
    await block.collection('schools').createAll([{ id: 'alpha' }, { id: 'beta' }]);
  });
  useSessionStore.setState({ session: { user: { id: 'me' } } as Session });
  const { result, rerender } = openQuery('one');
  const shown = () => [result.current.loading, result.current.data, result.current.workspace?.id];
  expect(shown()).toEqual([true, 'nothing', undefined]);

  await act(async () => {
    useConnectivityStore.setState({ ownerId: 'me', cacheReady: true });
    await useWorkspaceStore.getState().hydrate();
  });
  await waitFor(() => expect(shown()).toEqual([false, 'alpha one', 'alpha']));
  act(() => useWorkspaceStore.getState().setActive('beta'));
  expect(shown()).toEqual([true, 'nothing', 'beta']);
  await waitFor(() => expect(shown()).toEqual([false, 'beta one', 'beta']));
  rerender({ key: null });
  expect(shown()).toEqual([false, 'nothing', 'beta']);

  // The workspace was lost, and no other is chosen for the teacher.
  act(() => useWorkspaceStore.getState().setActive('gone'));
  rerender({ key: 'two' });
  expect(shown()).toEqual([false, 'nothing', undefined]);
});
