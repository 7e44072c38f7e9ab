import { act, renderHook } from '@testing-library/react-native';
import { useTouchedErrors } from './useTouchedErrors';

type Problems = { name?: string; code?: string };

test('checks a field once it was left, then with each change, and raises a repeated error anew', async () => {
  const shown: (string | undefined)[] = [];
  const { result, rerender } = renderHook(
    (problems: Problems) => {
      const form = useTouchedErrors<'name' | 'code'>(problems);
      shown.push(form.errors.name);
      return form;
    },
    { initialProps: { name: 'Enter a name.', code: 'Enter a code.' } as Problems },
  );
  expect(result.current.errors).toEqual({});

  await act(async () => result.current.leave('name'));
  expect(result.current.errors).toEqual({ name: 'Enter a name.' });
  rerender({ name: 'Use fewer letters.', code: 'Enter a code.' });
  expect(result.current.errors.name).toBe('Use fewer letters.');

  shown.length = 0;
  const answer = jest.fn();
  // A press takes the focus away from the field, which is then checked twice at once.
  await act(async () => {
    result.current.leave('name');
    void result.current.check(['name', 'code']).then(answer);
  });
  expect(answer).toHaveBeenLastCalledWith('name');
  expect(shown).toContain(undefined);
  expect(result.current.errors).toEqual({ name: 'Use fewer letters.', code: 'Enter a code.' });

  rerender({});
  await act(async () => void result.current.check(['name', 'code']).then(answer));
  expect(answer).toHaveBeenLastCalledWith(undefined);
});
