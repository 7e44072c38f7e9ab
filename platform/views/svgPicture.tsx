import { parse, Svg } from 'react-native-svg';
import { stillSvg } from './stillSvg';
import type { ReadSvgPicture } from './svgPicture.types';

export const readSvgPicture: ReadSvgPicture = (svg) => {
  // Who made the drawing is nothing to draw.
  const drawing = parse(svg.replace(/<metadata.*<\/metadata>/s, ''));
  return stillSvg(
    <Svg {...drawing?.props} width="100%" height="100%">
      {drawing?.children}
    </Svg>,
  );
};
