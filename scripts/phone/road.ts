import { test } from 'node:test';
import { startDevServer } from '@/devserver/startDevServer';
import { type Phone, STARTS_AT, signIn, turnOn } from './phone';
import { phoneDatabases } from './phoneDatabases';
import { makePhoneStorage } from './phoneStorage';

type Backend = Awaited<ReturnType<typeof startDevServer>>;

/**
 * Walks a road through the app as a phone runs it. It begins with the demo teacher signed in and the
 * records downloaded, and fails on any error and on whatever Android would silently do otherwise.
 */
export const road = (name: string, walk: (phone: Phone, backend: Backend) => Promise<void>) =>
  roadOnNewPhone(name, async (phone, backend) => {
    await signIn(phone);
    await walk(phone, backend);
  });

/** The same from the welcome, with nobody signed in. */
export function roadOnNewPhone(
  name: string,
  walk: (phone: Phone, backend: Backend) => Promise<void>,
) {
  test(name, async () => {
    const backend = await startDevServer({ port: 0, dataDir: null, seed: 'demo', now: STARTS_AT });
    const phone = await turnOn({
      backendUrl: backend.url,
      storage: makePhoneStorage(phoneDatabases()),
    });
    try {
      await walk(phone, backend);
      phone.end();
    } finally {
      await backend.stop();
    }
  });
}
