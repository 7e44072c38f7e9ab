import assert from 'node:assert/strict';
import { setTimeout as pause } from 'node:timers/promises';
import DEMO_ACCOUNT from '@/devserver/demoAccount.json';
import type { PhoneStorage } from './phoneStorage';
import { type Observer, startApp } from './startApp';

process.env.TZ = 'Asia/Manila';
export const STARTS_AT = new Date('2026-09-15T06:45:00+08:00');
const PATIENCE_MS = 90_000;
/** The time from one control to the next: no teacher is quicker, least of all by a screen reader. */
const NEXT_MS = 300;
/** The pause between two looks for a screen that isn't there yet. */
const LOOK_MS = 30;

/** The whole name or text, or a pattern in it. */
type Wanted = string | RegExp;

export type Phone = Awaited<ReturnType<typeof turnOn>>;

type Surroundings = {
  /** Without one the phone has no signal. */
  backendUrl?: string;
  storage: PhoneStorage;
  observer?: Observer;
  bundle?: string;
};

/** A phone with the app running on it. */
export async function turnOn({ backendUrl = '', storage, ...rest }: Surroundings) {
  let hasSignal = backendUrl !== '';
  const start = () =>
    startApp({
      ...rest,
      backendUrl,
      storage,
      aheadMs: STARTS_AT.getTime() - begunAt,
      hasSignal: () => hasSignal,
    });
  const begunAt = Date.now();
  let app = await start();

  /** The app draws and reads meanwhile. */
  async function until(isDone: () => boolean, complaint: string) {
    const end = Date.now() + PATIENCE_MS;
    await pause(NEXT_MS);
    while (!isDone()) {
      if (Date.now() > end) {
        const found = [...app.device.readFaults(), 'On the screen:', ...app.device.readTexts()];
        assert.fail([complaint, ...found].join('\n'));
      }
      await pause(LOOK_MS);
    }
  }
  const test = (wanted: Wanted) => (text: string) =>
    typeof wanted === 'string' ? text === wanted : wanted.test(text);

  function end() {
    assert.deepEqual([...app.device.readFaults()], []);
    app.end();
  }

  return {
    /** Waits for a control of that name and presses it. */
    press: (name: Wanted) =>
      until(() => app.device.press(test(name)), `There is nothing to press by the name ${name}.`),
    /** Fills a field. */
    type: (name: Wanted, text: string) =>
      until(() => app.device.type(test(name), text), `There is no field by the name ${name}.`),
    /** Waits for a text on the screen. */
    see: (text: Wanted) =>
      until(() => app.device.readTexts().some(test(text)), `${text} never showed.`),
    until,
    storage,
    setSignal(isThere: boolean) {
      hasSignal = isThere;
    },
    /** Another app comes to the front, and then this one again. */
    leaveAndReturn: () => app.device.leaveAndReturn(),
    goBack: () => app.device.goBack(),
    /** A link that was tapped elsewhere comes to the open app. */
    openLink: (url: string) => app.device.openLink(url),
    end,
    /** Android ends the app, and the teacher opens it again, perhaps by a link. */
    async restart(links: Partial<PhoneStorage['links']> = {}) {
      end();
      Object.assign(storage.links, links);
      app = await start();
    },
  };
}

export async function signIn({ press, see, type }: Phone) {
  await press('Sign In');
  await see(/Welcome back/);
  await type(/Email/, DEMO_ACCOUNT.email);
  await type(/Password/, DEMO_ACCOUNT.password);
  await press('Sign In');
  await press(/Personal Workspace/);
  await see('Classes');
}
