import { useColorScheme } from 'react-native';
import type { ColourScheme } from './colourScheme.types';

export const colourScheme: ColourScheme = {
  useSystem: () => (useColorScheme() === 'dark' ? 'dark' : 'light'),
  override: (scheme) => {
    document.documentElement.style.colorScheme = scheme ?? 'light dark';
  },
  setBackground: async (colour) => {
    document.body.style.backgroundColor = colour;
  },
};
