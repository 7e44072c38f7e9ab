const { withAndroidManifest, withAppBuildGradle } = require('expo/config-plugins');

/** Changes to the manifest of the project template. */
const withOwnManifest = (config) =>
  withAndroidManifest(config, (project) => {
    const { manifest } = project.modResults;
    // Packages ask for the storage of every phone. It is needed up to version 12: to choose a photo,
    // and up to version 9 to save a report.
    manifest['uses-permission'] = manifest['uses-permission'].filter(
      ({ $: permission }) => !permission['android:name'].endsWith('_EXTERNAL_STORAGE'),
    );
    for (const access of ['READ', 'WRITE']) {
      manifest['uses-permission'].push({
        $: {
          'android:name': `android.permission.${access}_EXTERNAL_STORAGE`,
          'android:maxSdkVersion': '32',
          'tools:node': 'replace',
        },
      });
    }
    // A reminder of a class is of no use once the class has begun. What lets it come in time has
    // another name since Android 13, where it is granted with the installation.
    manifest['uses-permission'].push(
      {
        $: {
          'android:name': 'android.permission.SCHEDULE_EXACT_ALARM',
          'android:maxSdkVersion': '32',
        },
      },
      { $: { 'android:name': 'android.permission.USE_EXACT_ALARM' } },
    );
    // Without this the phone denies that it has a mail app.
    manifest.queries[0].intent.push({
      action: [{ $: { 'android:name': 'android.intent.action.VIEW' } }],
      data: [{ $: { 'android:scheme': 'mailto' } }],
    });
    // Changed in the phone's settings, these would otherwise restart the app at Home.
    const { $: activity } = manifest.application[0].activity.find(
      ({ $ }) => $['android:name'] === '.MainActivity',
    );
    activity['android:configChanges'] += '|fontScale|locale|layoutDirection';
    return project;
  });

/** A release without these would look for its backend on the phone, and point to pages that aren't. */
const RELEASE_SETTINGS = [
  'ELOM_KEY_FILE',
  'ELOM_KEY_ALIAS',
  'ELOM_KEY_PASSWORD',
  'EXPO_PUBLIC_BACKEND_URL',
  'EXPO_PUBLIC_BACKEND_KEY',
  'EXPO_PUBLIC_SUPPORT_EMAIL',
  'EXPO_PUBLIC_SITE_URL',
];

/** After all that the project template says, which signs releases with a key that everybody has. */
const RELEASE = `
def releaseKeyFile = System.getenv('ELOM_KEY_FILE')
android.signingConfigs {
    release {
        storeFile releaseKeyFile ? file(projectRoot).toPath().resolve(releaseKeyFile).toFile() : null
        storePassword System.getenv('ELOM_KEY_PASSWORD')
        keyAlias System.getenv('ELOM_KEY_ALIAS')
        keyPassword System.getenv('ELOM_KEY_PASSWORD')
    }
}
android.buildTypes.release.signingConfig = android.signingConfigs.release
gradle.taskGraph.whenReady { graph ->
    def isRelease = graph.allTasks.any { it.project == project && it.name ==~ /(package|sign)Release.*/ }
    def missing = '${RELEASE_SETTINGS.join(' ')}'.split(' ').findAll { !System.getenv(it) }
    if (isRelease && missing) {
        throw new GradleException('A release has a key and a backend of its own. Not set: ' + missing.join(', '))
    }
}
`;

const withOwnRelease = (config) =>
  withAppBuildGradle(config, (project) => {
    project.modResults.contents += RELEASE;
    return project;
  });

/** @type {import('expo/config').ExpoConfig} */
module.exports = {
  name: 'ELOM',
  slug: 'elom',
  scheme: 'elom',
  version: '1.0.0',
  platforms: ['android', 'web'],
  orientation: 'portrait',
  userInterfaceStyle: 'automatic',
  icon: './assets/icons/app-icon.png',
  web: { bundler: 'metro', output: 'single', favicon: './assets/icons/favicon.png' },
  android: {
    package: 'app.elom',
    versionCode: 1,
    adaptiveIcon: {
      foregroundImage: './assets/icons/adaptive-foreground.png',
      backgroundImage: './assets/icons/adaptive-background.png',
      monochromeImage: './assets/icons/adaptive-monochrome.png',
    },
    // A backup would copy learners' records out, and bring databases back without their registry.
    allowBackup: false,
    // What the project template and packages ask for, and the app never uses.
    blockedPermissions: [
      'android.permission.ACCESS_WIFI_STATE',
      'android.permission.DOWNLOAD_WITHOUT_NOTIFICATION',
      'android.permission.SYSTEM_ALERT_WINDOW',
      'android.permission.WAKE_LOCK',
    ],
  },
  plugins: [
    ['expo-router', { root: 'routes', sitemap: false, asyncRoutes: { web: 'production' } }],
    ['expo-image-picker', { cameraPermission: false, microphonePermission: false }],
    ['expo-notifications', { icon: './assets/icons/notification.png' }],
    'expo-secure-store',
    [
      'expo-splash-screen',
      // Any wider, and the tips of its leaves reach beyond the circle that Android 12 leaves of it.
      { image: './assets/icons/splash-mark.png', imageWidth: 196, backgroundColor: '#f8f9fa' },
    ],
    'expo-sqlite',
    withOwnManifest,
    withOwnRelease,
  ],
  experiments: { typedRoutes: true, reactCompiler: true },
};
