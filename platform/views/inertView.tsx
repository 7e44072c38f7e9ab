import { StyleSheet, View } from 'react-native';
import type * as Types from './inertView.types';

export const InertView: Types.InertView = ({ inert, style, ...props }) => (
  <View {...props} aria-hidden={inert} style={[style, inert && styles.inert]} />
);

const styles = StyleSheet.create({ inert: { pointerEvents: 'none' } });
