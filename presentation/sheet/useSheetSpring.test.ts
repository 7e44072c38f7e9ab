import { act, renderHook } from '@testing-library/react-native';
import { makeMutable } from 'react-native-reanimated';
import { useSheetSpring } from './useSheetSpring';

jest.mock('@/platform/reduceMotion', () => ({ useReduceMotion: () => true }));

test('a sheet is open at once on a phone that has come to ask for less motion', () => {
  jest.useFakeTimers();
  const onSettled = jest.fn();
  const sheet = {
    viewportHeight: 780,
    bottomInset: 0,
    keyboardHeight: makeMutable(0),
    draggable: true,
    onSettled,
    onReleased: jest.fn(),
  };
  const { result } = renderHook(() => useSheetSpring(sheet));
  act(() => {
    result.current.animate(true);
    jest.advanceTimersByTime(32);
  });
  expect(onSettled).toHaveBeenCalledWith(true);
});
