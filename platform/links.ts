import { canOpenURL, getLinkingURL, openSettings, openURL } from 'expo-linking';
import type { Links } from './links.types';

export const links: Links = {
  open: async (url) => {
    await openURL(url);
  },
  canOpen: canOpenURL,
  openSettings,
  latest: getLinkingURL,
};
