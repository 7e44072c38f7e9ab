import assert from 'node:assert/strict';
import { randomUUID, webcrypto } from 'node:crypto';
import { readFileSync } from 'node:fs';
import { test } from 'node:test';
import { setTimeout as pause } from 'node:timers/promises';
import { createContext, runInContext } from 'node:vm';
import { build } from 'esbuild';
import DEMO_ACCOUNT from '@/devserver/demoAccount.json';
import { startDevServer } from '@/devserver/startDevServer';
import { phoneDatabases } from './phoneDatabases';

process.env.TZ = 'Asia/Manila';
const STARTS_AT = new Date('2026-09-15T06:45:00+08:00');
const PATIENCE_MS = 90_000;
/** From one control to the next: no teacher is quicker, least of all by a screen reader. */
const NEXT_MS = 300;
/** Between two looks at a screen that isn't there yet. */
const LOOK_MS = 30;

/** What `device/` offers from inside the phone. */
type Device = {
  press: (isWanted: (name: string) => boolean) => boolean;
  type: (isWanted: (name: string) => boolean, text: string) => boolean;
  readTexts: () => string[];
  readFaults: () => string[];
};

/** The whole name or text, or a pattern in it. */
type Wanted = string | RegExp;

export type Phone = ReturnType<typeof usePhone>;

type Backend = Awaited<ReturnType<typeof startDevServer>>;

/**
 * Walks a road through the app as a phone runs it. It begins with the demo teacher signed in and the
 * records downloaded, and fails on any error and on whatever Android would silently do otherwise.
 */
export const road = (name: string, walk: (phone: Phone) => Promise<void>) =>
  roadOnNewPhone(name, async (phone) => {
    await signIn(phone);
    await walk(phone);
  });

/** The same from the welcome, with nobody signed in. */
export function roadOnNewPhone(
  name: string,
  walk: (phone: Phone, backend: Backend) => Promise<void>,
) {
  test(name, async () => {
    const backend = await startDevServer({ port: 0, dataDir: null, seed: 'demo', now: STARTS_AT });
    const device = await startApp(backend.url);
    const phone = usePhone(device);
    try {
      await walk(phone, backend);
      assert.deepEqual([...device.readFaults()], []);
    } finally {
      await backend.stop();
    }
  });
}

async function startApp(backendUrl: string): Promise<Device> {
  const context = createContext({
    TextEncoder,
    atob,
    btoa,
    host: {
      setTimeout,
      setInterval,
      clearTimeout,
      aheadMs: STARTS_AT.getTime() - Date.now(),
      randomUUID,
      getRandomValues: (values: Uint8Array) => webcrypto.getRandomValues(values),
      openDatabase: phoneDatabases(),
      request: (url: string, init: RequestInit) => request(url, init, backendUrl),
    },
  });
  const { outputFiles } = await build({
    entryPoints: ['scripts/phone/device/main.mjs'],
    bundle: true,
    write: false,
  });
  for (const file of outputFiles) runInContext(file.text, context, { filename: 'device.js' });
  runInContext(readFileSync('dist/phone/app.js', 'utf8'), context, { filename: 'app.js' });
  context.RN$AppRegistry.runApplication('main', { rootTag: 11, initialProps: {}, fabric: true });
  return context.phone;
}

/** The bundle has the address of a backend in it. What it asks there goes to the road's own. */
function request(url: string, init: RequestInit, backendUrl: string) {
  const { pathname, search } = new URL(url);
  const abort = new AbortController();
  async function ask() {
    const answer = await fetch(backendUrl + pathname + search, { ...init, signal: abort.signal });
    const bytes = new Uint8Array(await answer.arrayBuffer());
    const text = new TextDecoder().decode(bytes);
    return { status: answer.status, headers: [...answer.headers], bytes, text };
  }
  return { answer: ask(), cancel: () => abort.abort() };
}

function usePhone(device: Device) {
  /** The app draws and reads meanwhile. */
  async function until(isDone: () => boolean, complaint: string) {
    const end = Date.now() + PATIENCE_MS;
    await pause(NEXT_MS);
    while (!isDone()) {
      if (Date.now() > end) {
        const found = [...device.readFaults(), 'On the screen:', ...device.readTexts()];
        assert.fail([complaint, ...found].join('\n'));
      }
      await pause(LOOK_MS);
    }
  }
  const test = (wanted: Wanted) => (text: string) =>
    typeof wanted === 'string' ? text === wanted : wanted.test(text);

  return {
    /** Waits for a control of that name and presses it. */
    press: (name: Wanted) =>
      until(() => device.press(test(name)), `There is nothing to press by the name ${name}.`),
    /** Fills a field. */
    type: (name: Wanted, text: string) =>
      until(() => device.type(test(name), text), `There is no field by the name ${name}.`),
    /** Waits for a text on the screen. */
    see: (text: Wanted) =>
      until(() => device.readTexts().some(test(text)), `${text} never showed.`),
  };
}

async function signIn({ press, see, type }: Phone) {
  await press('Sign In');
  await see(/Welcome back/);
  await type(/Email/, DEMO_ACCOUNT.email);
  await type(/Password/, DEMO_ACCOUNT.password);
  await press('Sign In');
  await press(/Personal Workspace/);
  await see('Classes');
}
