import type { ComponentProps, ReactElement } from 'react';
import type { Svg } from 'react-native-svg';

/** Makes an `Svg` that never changes quick to draw. Keep what it gives: it may be drawn in several places. */
export type StillSvg = (drawing: ReactElement<ComponentProps<typeof Svg>>) => ReactElement;
