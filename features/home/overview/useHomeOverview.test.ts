import type { Session } from '@supabase/supabase-js';
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { useConnectivityStore } from '@/backend/connectivity/connectivityStore';
import { useSessionStore } from '@/backend/session/sessionStore';
import { database } from '@/records/database';
import { useWorkspaceStore } from '@/records/workspaces/workspaceStore';
import { NO_DETAILS } from './homeDetails';
import { readHomeDetails } from './readHomeDetails';
import { useHomeOverview } from './useHomeOverview';

jest.mock('./readHomeDetails');

beforeAll(async () => {
  useSessionStore.setState({ session: { user: { id: 'me' } } as Session });
  useConnectivityStore.setState({ ownerId: 'me', cacheReady: true });
  await useWorkspaceStore.getState().hydrate();
  await database.write(async (block) => {
    await block.collection('schools').create({ id: 'home', isPersonal: true });
    const own = { schoolId: 'home', teacherId: 'me', accessMode: 'teacher_managed' };
    await block.collection('classes').create({ ...own, id: 'math' });
  });
});

test('the classes are there though the assessments can’t be read, until another try', async () => {
  jest.mocked(readHomeDetails).mockRejectedValueOnce(new Error('No such table'));
  const { result } = renderHook(() => useHomeOverview('me'));
  await waitFor(() => expect(result.current.detailsError).toBe('No such table'));
  expect(result.current).toMatchObject({
    loading: false,
    error: null,
    classes: [{ id: 'math' }],
    details: NO_DETAILS,
  });
  jest.mocked(readHomeDetails).mockResolvedValue({ ...NO_DETAILS, date: 'today' });
  act(() => result.current.retry());
  await waitFor(() => expect(result.current.detailsError).toBeNull());
  expect(result.current.details.date).toBe('today');
});

test('between two school years the active one stands for today, unless another is active, too', async () => {
  const setActive = (last: boolean, next: boolean) =>
    database.write((block) =>
      block.collection('school_years').updateAll([
        { id: 'last', isActive: last },
        { id: 'next', isActive: next },
      ]),
    );
  await database.write((block) =>
    block.collection('school_years').createAll([
      { id: 'last', schoolId: 'home', label: 'A', startDate: '2001-06-04', endDate: '2002-03-28' },
      { id: 'next', schoolId: 'home', label: 'B', startDate: '2901-06-04', endDate: '2902-03-28' },
    ]),
  );
  await setActive(true, false);
  const { result } = renderHook(() => useHomeOverview('me'));
  const expectView = (schoolYearId: string, inCurrentYear: boolean) =>
    waitFor(() => expect(result.current).toMatchObject({ schoolYearId, inCurrentYear }));
  await expectView('last', true);
  await act(() => setActive(true, true));
  await expectView('next', false);
  await act(() => setActive(false, true));
  await expectView('next', true);
});
