import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { existsSync, readFileSync } from 'node:fs';
import { createServer } from 'node:net';
import { createInterface } from 'node:readline';

/** Git ignores this folder: the local backend's records, and where the servers are to be found. */
export const DATA = '.devserver';
export const RUNNING = `${DATA}/running.json`;

/** The publishable key of the local backend. */
export const LOCAL_KEY = 'local-development-key';

/** The servers that "npm start" left for others to use, if they still answer. */
export async function runningServers() {
  if (!existsSync(RUNNING)) return null;
  const running = JSON.parse(readFileSync(RUNNING, 'utf8'));
  const answers = await fetch(running.app).then(
    (answer) => answer.ok,
    () => false,
  );
  return answers ? running : null;
}

/** The first free port from the preferred one on. */
export async function freePort(preferred) {
  const server = createServer().listen(preferred);
  try {
    await once(server, 'listening');
  } catch {
    return freePort(preferred + 1);
  }
  server.close();
  await once(server, 'close');
  return preferred;
}

/**
 * Runs a server until this process ends, and waits for the line that tells its address. It runs
 * under Node itself, since npm leaves its child running when a signal ends it.
 */
async function startServer(args, env, addressIn, onLine) {
  const server = spawn(process.execPath, args, {
    env: { ...process.env, ...env },
    stdio: ['ignore', 'pipe', 'pipe'],
  });
  process.on('exit', () => server.kill());
  const ended = once(server, 'exit');
  const early = [];
  const url = await new Promise((resolve, reject) => {
    for (const output of [server.stdout, server.stderr]) {
      createInterface({ input: output }).on('line', (line) => {
        const address = addressIn.exec(line)?.[1];
        if (address) resolve(address);
        if (early.length < 100) early.push(line);
        onLine?.(line);
      });
    }
    ended.then(() => reject(new Error(`This did not start: ${args[0]}\n${early.join('\n')}`)));
  });
  return { url, ended };
}

/** The local stand-in for the hosted backend, with the demo teacher's records unless told otherwise. */
export function startBackend({ fresh, port, onLine, data = DATA, seed = 'demo' }) {
  const args = ['--import', 'tsx', 'devserver/main.ts', '--port', `${port}`];
  args.push('--data', data, '--seed', seed);
  return startServer(fresh ? [...args, '--fresh'] : args, {}, /^ready (\S+)/, onLine);
}

/** The browser build, made anew at each change. */
export function startApp({ backendUrl, port, onLine }) {
  const args = ['node_modules/expo/bin/cli', 'start', '--web', '--offline', '--port', `${port}`];
  const env = {
    EXPO_PUBLIC_BACKEND_URL: backendUrl,
    EXPO_PUBLIC_BACKEND_KEY: LOCAL_KEY,
    // Otherwise it prints a code for another app, and leaves a download running when it ends.
    EXPO_UNSTABLE_HEADLESS: '1',
  };
  return startServer(args, env, /^Waiting on (\S+)/, onLine);
}
