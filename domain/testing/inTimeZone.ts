// biome-ignore lint/style/noRestrictedImports: only tests use this file, and they run in Node.
import { runInThisContext } from 'node:vm';

/** Runs a piece of a test on a phone whose clock is set to the given time zone. */
export function inTimeZone<Result>(timeZone: string, run: () => Result): Result {
  // Jest hands tests a copy of the environment; dates follow the real one.
  const { env } = runInThisContext('process') as NodeJS.Process;
  const before = env.TZ;
  env.TZ = timeZone;
  try {
    return run();
  } finally {
    if (before === undefined) {
      delete env.TZ;
    } else {
      env.TZ = before;
    }
  }
}
