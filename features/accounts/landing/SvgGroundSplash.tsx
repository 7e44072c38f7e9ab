import type { ComponentProps } from 'react';
import { Path, Svg } from 'react-native-svg';
import { GROUND_SPLASH } from '@/assets/vectors/groundSplash';

/** The ground under the greeting mascot, in one colour. */
export function SvgGroundSplash({ color, ...props }: ComponentProps<typeof Svg>) {
  return (
    <Svg aria-hidden pointerEvents="none" viewBox={GROUND_SPLASH.viewBox} {...props}>
      <Path d={GROUND_SPLASH.path} fill={color} />
    </Svg>
  );
}
