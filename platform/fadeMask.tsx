import MaskedView from '@react-native-masked-view/masked-view';
import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet } from 'react-native';
import type * as Types from './fadeMask.types';

const shade = (opacity: number) => `rgba(0, 0, 0, ${opacity})`;

/** Fades its content vertically. */
export const FadeMask: Types.FadeMask = ({ opacities, children, ...props }) => {
  const [top, second, ...rest] = opacities;
  return (
    <MaskedView
      {...props}
      androidRenderingMode="hardware"
      maskElement={
        <LinearGradient
          colors={[shade(top), shade(second), ...rest.map(shade)]}
          style={StyleSheet.absoluteFill}
        />
      }
    >
      {children}
    </MaskedView>
  );
};
