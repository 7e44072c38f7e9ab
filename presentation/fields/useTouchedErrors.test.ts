import { act, renderHook } from '@testing-library/react-native';
import { useTouchedErrors } from './useTouchedErrors';

const problemOf = (name: string) => (name.length < 3 ? 'Enter a name.' : undefined);

test('checks a field once it was left, then with each change, and raises a repeated error anew', () => {
  const { result, rerender } = renderHook(
    (name: string) => useTouchedErrors({ name }, { name: problemOf(name) }),
    { initialProps: '' },
  );
  expect(result.current.errors.name).toBeUndefined();

  act(() => result.current.leave('name'));
  expect(result.current.errors.name).toBe('Enter a name.');
  rerender('A');
  expect(result.current.errors.name).toBeUndefined();
  act(() => expect(result.current.check(['name'])).toBe('name'));
  expect(result.current.errors.name).toBe('Enter a name.');
  rerender('Ana');
  expect(result.current.errors.name).toBeUndefined();
  act(() => expect(result.current.check(['name'])).toBeUndefined());
});
