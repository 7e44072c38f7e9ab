import { canOpenURL, getLinkingURL, openSettings, openURL } from 'expo-linking';
import type { Links } from './links.types';

export const links: Links = {
  async open(url) {
    if (!url.startsWith('http')) {
      await openURL(url);
      return;
    }
    // In the app's own tab the page would end the app.
    const opened = window.open(url, '_blank');
    if (!opened) throw new Error('The browser opened no other tab.');
    opened.opener = null;
  },
  canOpen: canOpenURL,
  openSettings,
  latest: getLinkingURL,
};
