/*
 * Starts the local backend, then the browser build of the app, and stays alive until one of them
 * ends or a signal arrives. The app is started with the backend's address, so the two can't start
 * side by side. Where the servers are is written to the RUNNING file only after the first page is
 * built. Every way out goes through process.exit, whose handlers delete that file and kill the
 * servers.
 */
import { spawn } from 'node:child_process';
import { mkdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { parseArgs } from 'node:util';
import { installPackages } from './packages.mjs';
import { DATA, freePort, RUNNING, runningServers, startApp, startBackend } from './servers.mjs';

const HELP = `Runs the app in a browser, with a demo teacher's records: npm start [-- options]

  --fresh         begins with new records
  --no-browser    opens no browser`;

const { values: options } = parseArgs({
  options: {
    fresh: { type: 'boolean' },
    'no-browser': { type: 'boolean' },
    help: { type: 'boolean' },
  },
});
if (options.help) {
  console.log(HELP);
  process.exit();
}

/** Builds the app before the first page asks for it, so that the page opens at once. */
async function buildFirstPage(url) {
  // Asking for the script named in the page makes the dev server bundle it. The src may be
  // relative, so it is resolved against the page's address. A failed build is printed, and the
  // start goes on.
  const page = await (await fetch(url)).text();
  const script = /<script src="([^"]+)"/.exec(page)?.[1];
  const build = await fetch(new URL(script, url));
  if (!build.ok) console.error((await build.json()).message);
}

function openBrowser(url) {
  const hasDisplay =
    process.platform !== 'linux' || process.env.DISPLAY || process.env.WAYLAND_DISPLAY;
  if (!hasDisplay) return;
  const opener = { darwin: 'open', win32: 'explorer' }[process.platform] ?? 'xdg-open';
  // The address is printed as well, so a machine without an opener lacks nothing.
  spawn(opener, [url], { stdio: 'ignore', detached: true })
    .on('error', () => {})
    .unref();
}

installPackages();
const running = await runningServers();
if (running) {
  console.log(`ELOM is already running: ${running.app}`);
  process.exit();
}
mkdirSync(DATA, { recursive: true });
console.log('Starting ELOM… Building the app takes about a minute the first time.');

// Registered only after the check above: if the exit for servers that already run came through
// here, it would delete the file that tells where they are.
process.on('exit', () => rmSync(RUNNING, { force: true }));
// A signal with no handler ends Node without its exit handlers, which would leave the file behind
// and the servers running.
for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP']) process.on(signal, () => process.exit());
// A signal that ends npm doesn't reach this process, so it follows the shell that npm put between.
if (process.env.npm_lifecycle_event === 'start') {
  const shell = process.ppid;
  setInterval(() => process.ppid !== shell && process.exit(), 1000);
}

let isReady = false;
/**
 * Holds back the servers' lines until the addresses are printed.
 */
const print = (line) => isReady && console.log(line);

const backend = await startBackend({
  fresh: options.fresh,
  port: await freePort(54321),
  onLine: print,
});
const app = await startApp({ backendUrl: backend.url, port: await freePort(8081), onLine: print });
await buildFirstPage(app.url);

const readJson = (file) => JSON.parse(readFileSync(file, 'utf8'));
const { email, password } = readJson('devserver/demoAccount.json');
const school = readJson('devserver/schoolToJoin.json');
console.log(`
  ELOM         ${app.url}
  Gallery      ${app.url}/gallery
  Sign in      ${email}
  Password     ${password}
  School code  ${school.code}, to join ${school.name}
  Mails        ${backend.url}/dev/mails, with the PINs and links for teachers

Ctrl-C stops it. The records stay for the next time; "npm start -- --fresh" begins anew.
`);
writeFileSync(RUNNING, JSON.stringify({ app: app.url, backend: backend.url, pid: process.pid }));
isReady = true;
if (!options['no-browser']) openBrowser(app.url);

// Whichever server ends first settles this, and the exit then kills the other.
await Promise.race([backend.ended, app.ended]);
console.error('A server ended by itself.');
process.exit(1);
