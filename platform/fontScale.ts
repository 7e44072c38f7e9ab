import { useWindowDimensions } from 'react-native';
import type { UseFontScale } from './fontScale.types';

/** The type size chosen in the phone's settings: 1 is normal. Texts grow with it by themselves. */
export const useFontScale: UseFontScale = () => useWindowDimensions().fontScale;
