import { parse, SvgAst } from 'react-native-svg';
import type { ReadSvgPicture } from './svgPicture.types';

/**
 * As an image a drawing keeps its element ids to itself. In the page, the masks of a picture that
 * is on screen would be looked for in the same picture on a hidden one. Its own address lets each be
 * read in its turn, not all at once when a list shows. Texts need the page's fonts.
 */
export const readSvgPicture: ReadSvgPicture = (svg) =>
  svg.includes('<text') ? (
    <SvgAst ast={parse(svg)} override={{ width: '100%', height: '100%' }} />
  ) : (
    <img
      alt=""
      decoding="sync"
      draggable={false}
      src={URL.createObjectURL(new Blob([svg], { type: 'image/svg+xml' }))}
      style={{ display: 'block', width: '100%', height: '100%' }}
    />
  );
