import { Image } from 'expo-image';
import type * as Types from './stillPicture.types';

export const StillPicture: Types.StillPicture = ({ source, size }) => (
  <Image
    source={source}
    contentFit="contain"
    transition={0}
    accessibilityLabel=""
    accessibilityIgnoresInvertColors
    style={{ width: size, height: size }}
  />
);
