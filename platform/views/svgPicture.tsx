import { parse, Svg } from 'react-native-svg';
import { stillSvg } from './stillSvg';
import type { ReadSvgPicture } from './svgPicture.types';

/** A rectangle beneath the whole of a square picture. */
const GROUND = /(^<svg[^>]*>)<rect fill="([^"]*)" width="(\d+)" height="\3" x="0" y="0" \/>/;

export const readSvgPicture: ReadSvgPicture = (svg) => {
  // Who made the drawing is nothing to draw.
  const text = svg.replace(/<metadata.*<\/metadata>/s, '');
  const drawing = parse(text.replace(GROUND, '$1'));
  return stillSvg(
    <Svg
      {...drawing?.props}
      width="100%"
      height="100%"
      // The view has a background of its own: one shape less to make.
      style={[{ backgroundColor: GROUND.exec(text)?.[2] }]}
    >
      {drawing?.children}
    </Svg>,
  );
};
