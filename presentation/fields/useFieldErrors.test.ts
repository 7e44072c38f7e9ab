import { act, renderHook } from '@testing-library/react-native';
import { useFieldErrors } from './useFieldErrors';

test('changed fields lose their errors, and hold up no check that has just begun', async () => {
  const { result } = renderHook(() => useFieldErrors<'name' | 'date'>());
  const found = { name: 'Enter a name.', date: 'Choose a date.' };
  const answer = jest.fn();
  await act(async () => {
    void result.current.check(() => found).then(answer);
    result.current.settle(['name']);
  });
  expect(answer).toHaveBeenCalledWith(false);
  expect(result.current.errors).toEqual(found);

  act(() => result.current.settle(['name']));
  expect(result.current.errors).toEqual({ date: found.date });
});
