import { useWindowDimensions } from 'react-native';

type WindowSize = { width: number; height: number };

/** The size of the app's window in points. */
export function useWindowSize(): WindowSize {
  const { width, height } = useWindowDimensions();
  return { width, height };
}
