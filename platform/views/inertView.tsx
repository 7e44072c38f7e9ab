import { StyleSheet, View } from 'react-native';
import type * as Types from './inertView.types';

// Else Android would have the view only while it is inert, and take all in it apart at each change.
export const InertView: Types.InertView = ({ inert, style, ...props }) => (
  <View collapsable={false} aria-hidden={inert} {...props} style={[style, inert && styles.inert]} />
);

const styles = StyleSheet.create({ inert: { pointerEvents: 'none' } });
