import { spawn } from 'node:child_process';
import { mkdirSync, openSync, readFileSync } from 'node:fs';
import { setTimeout as wait } from 'node:timers/promises';
import { parseArgs } from 'node:util';
import { installPackages } from './packages.mjs';
import { LOCAL_KEY, runningServers } from './servers.mjs';

const HELP = `Saves a picture of a screen: npm run look -- /classes [options]

  --gallery             the address is a page of the gallery
  --signed-out          without the demo teacher's sign-in
  --scheme dark         light (default) or dark
  --language fil        en (default) or fil
  --width 360           in points
  --height 780
  --type-size 1.4       the phone's type size, 1 by default
  --time 2026-09-01T07:00
  --tap "Sort"          first taps what has this label or text; may be given several times
  --out FILE            otherwise a file in .look/ named after the address
  --keep                leaves the servers running: the next picture takes seconds
  --stop                ends the running servers

Servers that "npm start" or "--keep" left running are used.`;

const { values: options, positionals } = parseArgs({
  allowPositionals: true,
  options: {
    gallery: { type: 'boolean' },
    'signed-out': { type: 'boolean' },
    scheme: { type: 'string', default: 'light' },
    language: { type: 'string', default: 'en' },
    width: { type: 'string', default: '360' },
    height: { type: 'string', default: '780' },
    'type-size': { type: 'string', default: '1' },
    time: { type: 'string' },
    tap: { type: 'string', multiple: true, default: [] },
    out: { type: 'string' },
    keep: { type: 'boolean' },
    stop: { type: 'boolean' },
    help: { type: 'boolean' },
  },
});

const LOG = '.look/servers.log';

async function startServers() {
  console.log('Starting the servers…');
  const log = openSync(LOG, 'w');
  const start = spawn(process.execPath, ['scripts/start.mjs', '--no-browser'], {
    detached: options.keep,
    stdio: ['ignore', log, log],
  });
  if (options.keep) start.unref();
  else process.on('exit', () => start.kill());
  for (;;) {
    const running = await runningServers();
    if (running) return running;
    if (start.exitCode !== null) throw new Error(readFileSync(LOG, 'utf8'));
    await wait(300);
  }
}

/** What the app would have stored after the demo teacher signed in. */
async function signIn(backendUrl) {
  const account = readFileSync('devserver/demoAccount.json', 'utf8');
  const answer = await fetch(`${backendUrl}/auth/v1/token?grant_type=password`, {
    method: 'POST',
    headers: {
      apikey: LOCAL_KEY,
      'content-type': 'application/json',
      // As the teacher's phone, or the pictures would show news of a sign-in elsewhere.
      'user-agent': 'okhttp/4.12.0',
    },
    body: account,
  });
  if (!answer.ok) throw new Error(`The demo teacher can't sign in: ${await answer.text()}`);
  return answer.text();
}

/**
 * Waits until the screen shows the same texts for a second and says that it isn't busy. The gallery
 * shows controls that are busy for good.
 */
async function settle(page) {
  let before = null;
  for (let tries = 0; tries < 60; tries++) {
    const isBusy = !options.gallery && (await page.locator('[aria-busy="true"]').count()) > 0;
    const now = isBusy ? null : await page.locator('body').textContent();
    if (now && now === before) return;
    before = now;
    await wait(1000);
  }
  console.warn('The screen is still busy after a minute.');
}

async function takePicture(servers, path) {
  const { chromium } = await import('@playwright/test');
  const { findChromium } = await import('./chromium.mjs');
  const stored = {
    'elom.device-preferences.v1': JSON.stringify({
      theme: options.scheme,
      language: options.language,
    }),
    'elom.dev.font-scale': options['type-size'],
  };
  if (!options['signed-out'] && !options.gallery) {
    stored['sb-127-auth-token'] = await signIn(servers.backend);
  }

  const browser = await chromium.launch({
    executablePath: findChromium(),
    // Without graphics hardware, blurred strips with a mask are otherwise drawn in pieces.
    args: ['--use-angle=swiftshader', '--ignore-gpu-blocklist'],
  });
  const context = await browser.newContext({
    viewport: { width: Number(options.width), height: Number(options.height) },
    deviceScaleFactor: 2,
    isMobile: true,
    hasTouch: true,
    colorScheme: options.scheme,
    locale: 'en-PH',
    timezoneId: 'Asia/Manila',
  });
  await context.addInitScript((entries) => {
    for (const [key, value] of Object.entries(entries)) localStorage.setItem(key, value);
  }, stored);
  const page = await context.newPage();
  page.on('pageerror', (error) => console.error(error));
  page.on('console', (message) => message.type() === 'error' && console.error(message.text()));
  if (options.time) await page.clock.setFixedTime(new Date(`${options.time}+08:00`));

  await page.goto(servers.app + path);
  await settle(page);
  for (const name of options.tap) {
    const target = page.getByLabel(name).or(page.getByText(name)).first();
    try {
      await target.tap({ timeout: 10_000 });
    } catch {
      // The picture of the screen as it is shows why.
      console.error(`There is no "${name}" to tap.`);
      process.exitCode = 1;
      break;
    }
    await settle(page);
  }
  const file =
    options.out ?? `.look/${path.replace(/\W+/g, '-').replace(/^-|-$/g, '') || 'home'}.png`;
  // Leaves out the sign that a file was just saved.
  await page.screenshot({ path: file, style: '.__expo_fast_refresh { display: none }' });
  await browser.close();
  console.log(file);
}

if (options.stop) {
  const servers = await runningServers();
  if (servers) process.kill(servers.pid);
} else if (positionals[0]) {
  installPackages();
  mkdirSync('.look', { recursive: true });
  const servers = (await runningServers()) ?? (await startServers());
  await takePicture(servers, (options.gallery ? '/gallery' : '') + positionals[0]);
  process.exit();
} else {
  console.log(HELP);
}
