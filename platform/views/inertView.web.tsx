import { useLayoutEffect, useRef } from 'react';
import { View } from 'react-native';
import type * as Types from './inertView.types';

/** The browser has an attribute for it, which React Native's views don't pass on. */
export const InertView: Types.InertView = ({ inert, ...props }) => {
  const view = useRef<View>(null);
  useLayoutEffect(() => {
    (view.current as unknown as HTMLElement).inert = inert;
  }, [inert]);
  return <View {...props} ref={view} />;
};
