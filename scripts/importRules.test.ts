import { spawnSync } from 'node:child_process';
import { cpSync, mkdirSync, mkdtempSync, readdirSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { dirname, join, resolve } from 'node:path';

const ALLOWED = [
  ['domain/grading/grade.ts', '../people/names'],
  ['domain/grading/grade.ts', 'zod'],
  ['platform/links.ts', 'expo-linking'],
  ['records/classes.ts', '@/domain/people/names'],
  ['records/classes.ts', '@/backend/connectivity/connectivityStore'],
  ['backend/screens/SyncScreen.tsx', '@/screenkit/Screen'],
  ['presentation/Button.tsx', 'react-native-reanimated'],
  ['presentation/Button.tsx', '@/shell/toasts/toastStore'],
  ['shell/Dock.tsx', '@/features/home/useOverview'],
  ['features/home/Home.tsx', '@/features/messages/useInbox'],
  ['features/home/Home.tsx', './messages/Unread'],
  ['features/messages/Inbox.tsx', '@/features/reports/useReports'],
  ['features/classes/Classes.tsx', '@/features/students/useStudent'],
  ['features/students/Students.tsx', '@/features/classes/wizardStore'],
  ['routes/index.tsx', '@/features/home/Home'],
] as const;

const FORBIDDEN = [
  ['domain/grading/grade.ts', 'react'],
  ['domain/grading/grade.ts', 'node:fs'],
  ['domain/grading/grade.ts', '@/platform/clock'],
  ['platform/links.ts', '@/records/database'],
  ['records/classes.ts', 'expo-sqlite'],
  ['records/classes.ts', 'react-native'],
  ['records/classes.ts', '../backend/client'],
  ['backend/client.ts', 'expo-router'],
  ['backend/client.ts', '@/presentation/Button'],
  ['localisation/translate.ts', '@/records/database'],
  ['presentation/Button.tsx', '@/screenkit/Screen'],
  ['screenkit/Screen.tsx', 'react-native-keyboard-controller'],
  ['screenkit/Screen.tsx', '../features/home/Home'],
  ['shell/Dock.tsx', '@/routes/index'],
  ['features/home/Home.tsx', 'expo-notifications'],
  ['features/home/Home.tsx', '@react-native-masked-view/masked-view'],
  ['features/settings/Settings.tsx', '@/features/home/Home'],
  ['features/messages/Inbox.tsx', '@/features/home/Home'],
  ['features/reports/Reports.tsx', '@/features/classes/Classes'],
  ['features/students/list/Row.tsx', '../../classes/Classes'],
  ['features/accounts/SignIn.tsx', '@/features/students/Students'],
  ['devserver/main.ts', '@/backend/client'],
] as const;

/** Lints one file for each import, and gives the imports that are refused. */
function refusedImports(cases: readonly (readonly [file: string, source: string])[]) {
  const folder = mkdtempSync(join(tmpdir(), 'elom-imports-'));
  cpSync('biome.json', join(folder, 'biome.json'));
  const files = cases.map(([file, source], index) => {
    const path = file.replace('.', `${index}.`);
    mkdirSync(dirname(join(folder, path)), { recursive: true });
    writeFileSync(join(folder, path), `export * from '${source}';\n`);
    return path;
  });
  const biome = resolve('node_modules/@biomejs/biome/bin/biome');
  const options = ['--vcs-enabled=false', '--max-diagnostics=none', '--reporter=github'];
  const { stdout } = spawnSync(process.execPath, [biome, 'lint', ...options, '.'], {
    cwd: folder,
    encoding: 'utf8',
  });
  rmSync(folder, { recursive: true });
  const refusals = stdout.split('\n').filter((line) => line.includes('noRestrictedImports'));
  return cases.filter((_, index) => refusals.some((line) => line.includes(`${files[index]},`)));
}

test('the linter keeps each folder to the imports that it may use', () => {
  expect(refusedImports([...ALLOWED, ...FORBIDDEN])).toEqual(FORBIDDEN);
});

test('no import can find another file where the case of names doesn’t count', () => {
  const folders = ['backend', 'domain', 'features', 'platform', 'presentation', 'records'];
  const modules = [...folders, 'localisation', 'screenkit', 'shell'].flatMap((folder) =>
    readdirSync(folder, { recursive: true, encoding: 'utf8' })
      .filter((file) => /^[^.]+\.tsx?$/.test(file))
      .map((file) => join(folder, file.replace(/\.tsx?$/, '')).toLowerCase()),
  );
  expect(modules.filter((name, index) => modules.indexOf(name) < index)).toEqual([]);
});
