import { act, renderHook, waitFor } from '@testing-library/react-native';
import { useEffect } from 'react';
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

test('answers a press that comes while the field left before it is being checked', async () => {
  const answer = jest.fn();
  let isPressed = false;
  const { result } = renderHook(() => {
    const form = useTouchedErrors<'name' | 'code'>({ code: 'Enter a code.' });
    useEffect(() => {
      if (!isPressed) return;
      isPressed = false;
      void form.check(['code']).then(answer);
      // A busy phone: React lets other work go first, and the earlier check ends meanwhile.
      for (const end = Date.now() + 20; Date.now() < end; );
    });
    return form;
  });
  let hasLeft = false;
  await waitFor(() => {
    if (!hasLeft) {
      hasLeft = isPressed = true;
      result.current.leave('name');
    }
    expect(answer).toHaveBeenCalledWith('code');
  });
  expect(result.current.errors).toEqual({ code: 'Enter a code.' });
});
