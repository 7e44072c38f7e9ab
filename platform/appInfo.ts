import Constants from 'expo-constants';

const config = Constants.expoConfig;

/** What the app knows of its own build and of the phone; none where it can't tell. */
export const appInfo = {
  version: config?.version ?? null,
  buildNumber: config?.android?.versionCode?.toString() ?? null,
  deviceName: Constants.deviceName ?? null,
};
