import { Platform, useWindowDimensions } from 'react-native';
import type { UseFontScale } from './fontScale.types';

/** The type size chosen in the phone's settings: 1 is normal. Texts grow with it by themselves. */
export const useFontScale: UseFontScale = () => useWindowDimensions().fontScale;

/** The Android version since which large texts grow less than small ones. */
const UNEVEN_SINCE = 34;

/** The chosen type size where texts don't all grow alike, and else 1. */
export const useUnevenTypeScale: UseFontScale = () => {
  const scale = useFontScale();
  return Number(Platform.Version) >= UNEVEN_SINCE && scale > 1 ? scale : 1;
};
