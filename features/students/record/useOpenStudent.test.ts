import { act, renderHook } from '@testing-library/react-native';
import { database } from '@/records/database';
import { beginWithRecords } from '@/records/testing/beginWithRecords';
import { useWorkspaceStore } from '@/records/workspaces/workspaceStore';
import { useOpenStudent } from './useOpenStudent';

const mockPush = jest.fn();
jest.mock('expo-router', () => ({ useRouter: () => ({ push: mockPush }) }));

test('a hurried second tap opens nothing, and a busy database doesn’t keep the page closed', async () => {
  await beginWithRecords(async () => {});
  useWorkspaceStore.setState({ activeId: 'home' });
  const { result } = renderHook(useOpenStudent);
  let finish = () => {};
  const busy = database.write(() => new Promise<void>((resolve) => (finish = resolve)));

  await act(() => Promise.all([result.current('ana', 'math'), result.current('ben', 'math')]));
  expect(mockPush.mock.calls).toEqual([
    [{ pathname: '/students/[studentId]', params: { studentId: 'ana', classId: 'math' } }],
  ]);
  finish();
  await busy;
});
