import { createHash, randomUUID, webcrypto } from 'node:crypto';
import { readFileSync } from 'node:fs';
import { createContext, runInContext, Script } from 'node:vm';
import { build } from 'esbuild';
import type { PhoneStorage } from './phoneStorage';

/** What `device/` offers from inside the phone. */
export type Device = {
  press: (isWanted: (name: string) => boolean) => boolean;
  type: (isWanted: (name: string) => boolean, text: string) => boolean;
  readTexts: () => string[];
  readFaults: () => string[];
  leaveAndReturn: () => void;
  goBack: () => void;
  openLink: (url: string) => void;
};

/** Who watches the app at work. */
export type Observer = {
  /**
   * Whether the app's own work is measured. Then drawings aren't checked, and animations end at once:
   * the phone runs them on another thread.
   */
  measures: boolean;
  /** Does what isn't the app's own work, but the stand-in's or the phone's native side. */
  aside: <Result>(work: () => Result) => Result;
  /** A view was made. Its fiber leads to the components around it. */
  madeView: (fiber: Fiber) => void;
  /** The screen was drawn anew. */
  drew: () => void;
};

/** React's record of a component or a view. */
export type Fiber = { type: unknown; return: Fiber | null };

const NOBODY: Observer = { measures: false, aside: (work) => work(), madeView() {}, drew() {} };

type Surroundings = {
  storage: PhoneStorage;
  /** How far the phone's clock is ahead of the real time. */
  aheadMs: number;
  backendUrl: string;
  hasSignal: () => boolean;
  observer?: Observer;
  /** The file of the app's Android bundle. */
  bundle?: string;
};

const never = new Promise<never>(() => {});

/** Runs the app's bundle until `end`, as when Android closes the app: nothing in it hears of that. */
export async function startApp({
  storage,
  aheadMs,
  backendUrl,
  hasSignal,
  observer = NOBODY,
  bundle = 'dist/phone/app.js',
}: Surroundings) {
  const { databases, ...kept } = storage;
  const host = {
    ...kept,
    aheadMs,
    observer,
    setTimeout,
    setInterval,
    clearTimeout,
    randomUUID,
    getRandomValues: (values: Uint8Array) => webcrypto.getRandomValues(values),
    digest: (algorithm: string, data: Uint8Array) =>
      createHash(algorithm.replace('-', '')).update(data).digest(),
    openDatabase: databases.open,
    request: (url: string, init: RequestInit) =>
      hasSignal()
        ? request(url, init, backendUrl)
        : { answer: Promise.reject(new TypeError('Network request failed')), cancel() {} },
  };
  const context = createContext({ TextEncoder, atob, btoa, host });
  const { outputFiles } = await build({
    entryPoints: ['scripts/phone/device/main.mjs'],
    bundle: true,
    write: false,
  });
  for (const file of outputFiles) runInContext(file.text, context, { filename: 'device.js' });
  // Phones get the bundle compiled.
  const app = observer.aside(
    () => new Script(readFileSync(bundle, 'utf8'), { filename: 'app.js' }),
  );
  app.runInContext(context);
  context.RN$AppRegistry.runApplication('main', { rootTag: 11, initialProps: {}, fabric: true });

  return {
    device: context.phone as Device,
    end() {
      databases.end();
      const noTimer = () => ({ unref: () => 0 });
      Object.assign(host, {
        secrets: new Map(),
        reminders: { waiting: new Map() },
        setTimeout: noTimer,
        setInterval: noTimer,
        request: () => ({ answer: never, cancel() {} }),
      });
    },
  };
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
