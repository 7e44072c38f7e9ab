import { execSync } from 'node:child_process';
import { existsSync, readFileSync } from 'node:fs';

const INSTALLED = 'node_modules/.package-lock.json';

const packagesIn = (lockFile) => JSON.parse(readFileSync(lockFile, 'utf8')).packages;

/** Optional packages are those of other machines. */
function areUpToDate() {
  if (!existsSync(INSTALLED)) return false;
  const installed = packagesIn(INSTALLED);
  return Object.entries(packagesIn('package-lock.json')).every(
    ([path, { version, optional }]) =>
      path === '' || optional || installed[path]?.version === version,
  );
}

/** Comes before any import of a package: the scripts start in a bare clone. */
export function installPackages() {
  if (areUpToDate()) return;
  console.log('Installing packages…');
  const command = existsSync(INSTALLED) ? 'install' : 'ci';
  execSync(`npm ${command} --ignore-scripts --no-audit --no-fund`, { stdio: 'inherit' });
}
