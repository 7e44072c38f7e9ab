/*
 * Compares the font files in a finished Android export with those in the installed font packages.
 * It needs `dist/android` to exist and the repository root as working directory. Fonts are matched
 * by their bytes, so their names in the export do not matter.
 */
import assert from 'node:assert/strict';
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { test } from 'node:test';

const BUILD = 'dist/android';

test('the bundle carries every font that the app registers', () => {
  const { fileMetadata } = JSON.parse(readFileSync(join(BUILD, 'metadata.json'), 'utf8'));
  const carried = fileMetadata.android.assets
    .filter(({ ext }) => ext === 'ttf')
    .map(({ path }) => readFileSync(join(BUILD, path)));

  const registered = readFileSync('presentation/fontFiles.ts', 'utf8');
  const folders = registered.match(/@expo-google-fonts\/[^']+/g) ?? [];
  // Should the pattern stop matching, this fails; the loop alone would pass over an empty list.
  assert.equal(folders.length, 9);
  for (const folder of folders) {
    const files = readdirSync(join('node_modules', folder));
    const font = files.find((file) => file.endsWith('.ttf'));
    const bytes = readFileSync(join('node_modules', folder, font));
    assert.ok(
      carried.some((other) => other.equals(bytes)),
      folder,
    );
  }
});
