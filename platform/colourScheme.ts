import { setBackgroundColorAsync } from 'expo-system-ui';
import { Appearance, useColorScheme } from 'react-native';
import type { ColourScheme } from './colourScheme.types';

export const colourScheme: ColourScheme = {
  useSystem: () => (useColorScheme() === 'dark' ? 'dark' : 'light'),
  override: (scheme) => Appearance.setColorScheme(scheme ?? 'unspecified'),
  setBackground: setBackgroundColorAsync,
};
