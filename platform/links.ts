import { canOpenURL, openSettings, openURL } from 'expo-linking';

/** Web pages, mail ("mailto:") and the like, opened outside the app. Fails when nothing can. */
export const links = {
  open: async (url: string) => {
    await openURL(url);
  },
  canOpen: canOpenURL,
  /** The page about this app in the phone's settings. */
  openSettings,
};
