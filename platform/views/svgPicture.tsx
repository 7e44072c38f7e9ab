import { parse, SvgAst } from 'react-native-svg';
import type { ReadSvgPicture } from './svgPicture.types';

export const readSvgPicture: ReadSvgPicture = (svg) => (
  <SvgAst ast={parse(svg)} override={{ width: '100%', height: '100%' }} />
);
