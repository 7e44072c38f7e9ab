/*
 * Generates the app's Android project in a temporary folder and checks what came out of it. The
 * steps at the top level run once, before any test: copy the inputs, link the packages, generate,
 * read the manifest. The tests then only read files, so they do not depend on each other's order.
 * Paths are relative, so the script has to start in the repository root.
 */
import assert from 'node:assert/strict';
import { execFileSync } from 'node:child_process';
import { cpSync, existsSync, mkdtempSync, readFileSync, rmSync, symlinkSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join, resolve } from 'node:path';
import { after, test } from 'node:test';

const EXPO = 'node_modules/expo/bin/cli';
const AUTOLINKING = 'node_modules/expo-modules-autolinking/bin/expo-modules-autolinking.js';

/** What the app may ask of a phone. What a new package adds must be wanted, or be blocked. */
const PERMISSIONS = [
  'android.permission.ACCESS_NETWORK_STATE',
  'android.permission.INTERNET',
  'android.permission.POST_NOTIFICATIONS',
  'android.permission.READ_EXTERNAL_STORAGE up to 32',
  'android.permission.RECEIVE_BOOT_COMPLETED',
  'android.permission.SCHEDULE_EXACT_ALARM up to 32',
  'android.permission.USE_EXACT_ALARM',
  'android.permission.VIBRATE',
  'android.permission.WRITE_EXTERNAL_STORAGE up to 32',
];

// Outside the repository: a second copy of its files would disturb the unit tests.
const project = mkdtempSync(join(tmpdir(), 'elom-android-'));
// This removes the link to `node_modules` itself, not the packages behind it.
after(() => rmSync(project, { recursive: true }));

for (const file of ['app.config.js', 'package.json', 'assets']) {
  cpSync(file, join(project, file), { recursive: true });
}
// The target must be absolute: a relative one would be looked up from the temporary folder. The
// link has to exist before the next step, which finds the Expo command through it.
symlinkSync(resolve('node_modules'), join(project, 'node_modules'));
// Throws if the command fails, so no test runs on half a project.
execFileSync(process.execPath, [EXPO, 'prebuild', '--platform', 'android', '--no-install'], {
  cwd: project,
  stdio: 'inherit',
});
const read = (file) => readFileSync(join(project, 'android/app/src/main', file), 'utf8');
const manifest = read('AndroidManifest.xml');

/**
 * Gives the first match in the text, or undefined. Given a whole manifest instead of one tag, it
 * finds the first element that has the attribute.
 */
const attribute = (tag, name) => new RegExp(`android:${name}="([^"]*)"`).exec(tag)?.[1];
const permissionTags = (xml) => xml.match(/<uses-permission[^>]*>/g) ?? [];

/** The build merges the manifests of all linked packages into the app's own. */
function packageManifests() {
  // The lists of packages come as JSON on standard output. Node's default buffer of 1 MiB would
  // end the command with an error if a list grew beyond it.
  const link = (command) =>
    JSON.parse(
      execFileSync(process.execPath, [AUTOLINKING, command, '--platform', 'android', '--json'], {
        encoding: 'utf8',
        maxBuffer: 1e8,
      }),
    );
  const expoFolders = link('resolve').modules.flatMap((module) =>
    module.projects.map((linked) => linked.sourceDir),
  );
  // A package without an Android part gives undefined here; the steps below keep only manifests
  // that exist.
  const otherFolders = Object.values(link('react-native-config').dependencies).map(
    (linked) => linked.platforms.android?.sourceDir,
  );
  return [...expoFolders, ...otherFolders]
    .map((folder) => join(folder ?? '', 'src/main/AndroidManifest.xml'))
    .filter(existsSync)
    .map((file) => readFileSync(file, 'utf8'));
}

test('the app asks only for the permissions that it uses', () => {
  const own = permissionTags(manifest);
  // On these the app's own manifest has the last word.
  const settled = own
    .filter((tag) => /tools:node="(remove|replace)"/.test(tag))
    .map((tag) => attribute(tag, 'name'));
  // A permission that the app's manifest removes or replaces is dropped from the packages' lists,
  // whatever they say about it.
  const ofPackages = packageManifests()
    .flatMap(permissionTags)
    .filter((tag) => !settled.includes(attribute(tag, 'name')));
  // Of the app's own tags those marked `remove` go, while those marked `replace` stay and count
  // with their own limit.
  const asked = [...own.filter((tag) => !tag.includes('tools:node="remove"')), ...ofPackages].map(
    (tag) => {
      // The limit is part of the entry: a maxSdkVersion of 32 gives "… up to 32". The same
      // permission without a limit would be a second entry and fail the test.
      const lastVersion = attribute(tag, 'maxSdkVersion');
      return attribute(tag, 'name') + (lastVersion ? ` up to ${lastVersion}` : '');
    },
  );
  // Several packages may ask for the same thing, hence the set. PERMISSIONS must stay in
  // alphabetical order to equal the sorted list, and an entry that nobody asks for any more fails
  // too.
  assert.deepEqual([...new Set(asked)].sort(), PERMISSIONS);
});

test('links of the e-mails open the app', () => {
  // The lazy `*?` ends each match at its own closing tag, so that the scheme, the action and the
  // category are found in one and the same filter.
  const filters = manifest.match(/<intent-filter>[\s\S]*?<\/intent-filter>/g) ?? [];
  const link = filters.find((filter) => filter.includes('android:scheme="elom"'));
  assert.match(link ?? '', /action\.VIEW/);
  assert.match(link ?? '', /category\.BROWSABLE/);
});

test('the phone shows the app by its own icon and its own splash', () => {
  // Without pictures of ours, the project template has an icon of one layer and a white splash.
  const icon = read('res/mipmap-anydpi-v26/ic_launcher.xml');
  assert.deepEqual(
    [...icon.matchAll(/@mipmap\/ic_launcher_(\w+)/g)].map(([, layer]) => layer),
    ['background', 'foreground', 'monochrome'],
  );
  assert.match(read('res/values/styles.xml'), /AnimatedIcon">@drawable\/splashscreen_logo</);
  assert.match(read('res/values/colors.xml'), /"splashscreen_background">#f8f9fa</);
});

test('a reminder has its own icon', () => {
  const icon = 'expo.modules.notifications.default_notification_icon';
  assert.match(manifest, new RegExp(`"${icon}" android:resource="@drawable/notification_icon"`));
  assert.ok(
    existsSync(join(project, 'android/app/src/main/res/drawable-mdpi/notification_icon.png')),
  );
});

test('a new type size or language in the settings leaves the app open where it was', () => {
  // Android restarts an activity on a change of configuration that it does not list here.
  const handled = attribute(manifest, 'configChanges')?.split('|') ?? [];
  for (const change of ['fontScale', 'locale', 'layoutDirection']) {
    assert.ok(handled.includes(change), `${change} restarts the app.`);
  }
});

test("learners' records stay out of backups and of copies to a new phone", () => {
  assert.equal(attribute(manifest, 'allowBackup'), 'false');
  const rules = attribute(manifest, 'dataExtractionRules')?.replace('@xml/', '');
  const file = `node_modules/expo-secure-store/android/src/main/res/xml/${rules}.xml`;
  const [transfer] = /<device-transfer>[\s\S]*<\/device-transfer>/.exec(readFileSync(file, 'utf8'));
  // Once a rule includes something, Android copies nothing else. With shared preferences as the
  // only domain, database files stay on the old phone.
  assert.deepEqual(
    [...transfer.matchAll(/<include domain="(\w+)"/g)].map(([, domain]) => domain),
    ['sharedpref'],
  );
});

test('a release has the key and the backend of the build settings, or is not built', () => {
  const gradle = readFileSync(join(project, 'android/app/build.gradle'), 'utf8');
  // The last word counts: the project template begins with a key that everybody has.
  const choices = gradle.split('\n').filter((line) => /\bsigningConfig\b/.test(line));
  // Gradle runs assignments in order, so a later one replaces an earlier one. The word boundary in
  // the pattern skips lines that only mention `signingConfigs`.
  assert.equal(
    choices.at(-1),
    'android.buildTypes.release.signingConfig = android.signingConfigs.release',
  );
  assert.match(gradle, /if \(isRelease && missing\) \{\s+throw new GradleException/);
  // A new EXPO_PUBLIC_ name in the settings fails this test until the Gradle check asks for it as
  // well.
  const settings = readFileSync('platform/compiledSettings.ts', 'utf8').match(/EXPO_PUBLIC_\w+/g);
  const asked = /missing = '(.+?)'/.exec(gradle)?.[1].split(' ') ?? [];
  assert.deepEqual(
    settings.filter((name) => !asked.includes(name)),
    // Without it there is no Google sign-in, and all else works.
    ['EXPO_PUBLIC_GOOGLE_WEB_CLIENT_ID'],
  );
});
