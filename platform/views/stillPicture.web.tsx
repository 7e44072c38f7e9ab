import { Asset } from 'expo-asset';
import type * as Types from './stillPicture.types';

/** The browser's own element: a list of classes has a dozen, and needs nothing that the package adds. */
export const StillPicture: Types.StillPicture = ({ source, size }) => (
  <img
    alt=""
    draggable={false}
    src={Asset.fromModule(source).uri}
    style={{ display: 'block', width: size, height: size, objectFit: 'contain' }}
  />
);
