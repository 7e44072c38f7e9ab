import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { createServer } from 'node:net';
import { createInterface } from 'node:readline';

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
        early.push(line);
        onLine?.(line);
      });
    }
    ended.then(() => reject(new Error(`This did not start: ${args[0]}\n${early.join('\n')}`)));
  });
  return { url, ended };
}

/** The local stand-in for the hosted backend, with the demo teacher's records. */
export async function startBackend({ data, seed = 'demo', fresh = false, port, onLine }) {
  const args = ['--import', 'tsx', 'devserver/main.ts', '--port', port, '--data', data];
  if (fresh) args.push('--fresh');
  return startServer([...args, '--seed', seed].map(String), {}, /^ready (\S+)/, onLine);
}

/** The browser build, made anew at each change. */
export async function startApp({ backendUrl, port, onLine }) {
  const args = ['node_modules/expo/bin/cli', 'start', '--web', '--offline', '--port', `${port}`];
  const env = {
    EXPO_PUBLIC_BACKEND_URL: backendUrl,
    // Otherwise it prints a code for another app, and leaves a download running when it ends.
    EXPO_UNSTABLE_HEADLESS: '1',
  };
  return startServer(args, env, /^Waiting on (\S+)/, onLine);
}
