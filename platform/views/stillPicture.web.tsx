import { Asset } from 'expo-asset';
import type * as Types from './stillPicture.types';

/** The browser's own element: a list of classes has a dozen, and needs nothing that the package adds. */
export const StillPicture: Types.StillPicture = ({ source, size }) => (
  <img
    alt=""
    draggable={false}
    src={Asset.fromModule(source).uri}
    // Every other view has a position of its own, and would else be drawn above the picture.
    style={{
      display: 'block',
      position: 'relative',
      width: size,
      height: size,
      objectFit: 'contain',
    }}
  />
);
