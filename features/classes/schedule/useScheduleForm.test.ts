import { act, renderHook, waitFor } from '@testing-library/react-native';
import { beginWithRecords } from '@/records/testing/beginWithRecords';
import { useScheduleForm } from './useScheduleForm';

jest.mock('@/screenkit/page/useBackOr', () => ({ useBackOr: () => () => {} }));
jest.mock('@/screenkit/questions/useUnsavedChanges', () => ({ useUnsavedChanges: () => ({}) }));

test('asks for a class time until both of its times are chosen', async () => {
  await beginWithRecords(async (block) => {
    await block.collection('subjects').create({ id: 'math' });
    await block.collection('sections').create({ id: 'narra' });
    const place = { subjectId: 'math', sectionId: 'narra', meetingDays: 'mon' };
    const mine = { id: 'mine', teacherId: 'me', accessMode: 'teacher_managed' };
    await block.collection('classes').create({ ...mine, ...place });
  });
  const { result } = renderHook(() => useScheduleForm('mine'));
  await waitFor(() => expect(result.current.loading).toBe(false));

  act(() => result.current.change({ startTime: '09:00', endTime: '' }));
  act(() => result.current.save());
  expect(result.current.errors.startTime).toBe('Add a class time.');
  act(() => result.current.change({ startTime: '09:00', endTime: '10:00' }));
  expect(result.current.errors).toEqual({});
});
