import { useKeyboardState, useReanimatedKeyboardAnimation } from 'react-native-keyboard-controller';
import { type SharedValue, useDerivedValue } from 'react-native-reanimated';

export { KeyboardProvider, KeyboardStickyView } from 'react-native-keyboard-controller';

/** The keyboard's height, 0 while it is closed, following its motion on the interface thread. */
export function useKeyboardHeight(): SharedValue<number> {
  const { height } = useReanimatedKeyboardAnimation();
  return useDerivedValue(() => Math.abs(height.get())) as SharedValue<number>;
}

/** The height of the open keyboard, 0 while it is closed, for layouts that take one step. */
export const useOpenKeyboardHeight = (): number =>
  useKeyboardState(({ isVisible, height }) => (isVisible ? height : 0));
