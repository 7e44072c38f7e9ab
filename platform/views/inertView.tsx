import { StyleSheet, View } from 'react-native';
import type * as Types from './inertView.types';

export const InertView: Types.InertView = ({ inert, style, ...props }) => (
  <View aria-hidden={inert} {...props} style={[style, inert && styles.inert]} />
);

const styles = StyleSheet.create({ inert: { pointerEvents: 'none' } });
