import { execFileSync } from 'node:child_process';
import { mkdirSync } from 'node:fs';
import { resolve } from 'node:path';

/** The app's Android bundle as readable JavaScript, for the roads to run. */
const BUNDLE = 'dist/phone/app.js';

mkdirSync('dist/phone', { recursive: true });
execFileSync(
  process.execPath,
  [
    'node_modules/expo/bin/cli',
    'export:embed',
    ...['--platform', 'android', '--dev', 'false', '--minify', 'false'],
    ...['--entry-file', 'index.ts', '--bundle-output', BUNDLE],
  ],
  {
    env: { ...process.env, EXPO_OVERRIDE_METRO_CONFIG: resolve('scripts/phone/metro.config.js') },
    stdio: 'inherit',
  },
);
