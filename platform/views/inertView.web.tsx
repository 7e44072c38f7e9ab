import { useLayoutEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import type * as Types from './inertView.types';

/** The browser has an attribute for it, which React Native's views don't pass on. */
export const InertView: Types.InertView = ({ inert, style, ...props }) => {
  const view = useRef<View>(null);
  useLayoutEffect(() => {
    (view.current as unknown as HTMLElement).inert = inert;
  }, [inert]);
  return <View {...props} ref={view} style={[style, styles.through]} />;
};

// Browsers know this value only through a static sheet.
const styles = StyleSheet.create({ through: { pointerEvents: 'box-none' } });
