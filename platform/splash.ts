import { hide, preventAutoHideAsync } from 'expo-splash-screen';

/** The picture that the phone shows from the tap on the app's icon until the app can draw. */
export const splash = {
  keep: async () => {
    await preventAutoHideAsync();
  },
  hide,
};
