/** @type {import('expo/config').ExpoConfig} */
module.exports = {
  name: 'ELOM',
  slug: 'elom',
  scheme: 'elom',
  version: '1.0.0',
  platforms: ['android', 'web'],
  orientation: 'portrait',
  userInterfaceStyle: 'automatic',
  web: { bundler: 'metro', output: 'single' },
  android: {
    package: 'app.elom',
    versionCode: 1,
    // A backup would copy learners' records out, and bring databases back without their registry.
    allowBackup: false,
    blockedPermissions: [
      'android.permission.READ_EXTERNAL_STORAGE',
      'android.permission.WRITE_EXTERNAL_STORAGE',
      'android.permission.SYSTEM_ALERT_WINDOW',
    ],
  },
  plugins: [
    ['expo-router', { root: 'routes', sitemap: false }],
    'expo-secure-store',
    'expo-sqlite',
  ],
  experiments: { typedRoutes: true, reactCompiler: true },
};
