import { test as base, expect, type Page } from '@playwright/test';
import type { useRouter } from 'expo-router';
import { PUBLISHABLE_KEY } from '@/devserver/auth/caller';
import DEMO_ACCOUNT from '@/devserver/demoAccount.json';
import type { Seed } from '@/devserver/seeds/seed';
import { startDevServer } from '@/devserver/startDevServer';
import type { BuildSettings } from '@/platform/buildSettings.types';
import { serveApp } from './appServer';

type Options = {
  /** The records that the backend begins with. */
  seed: Seed;
  /** When the journey begins; time goes on from there, for the app and for the backend. */
  startsAt: string;
};

type Fixtures = {
  backend: Awaited<ReturnType<typeof startDevServer>>;
  /** The app as it opens for the demo teacher on a phone that has no records yet. */
  newPhonePage: Page;
  /** The same with the records on the phone. */
  teacherPage: Page;
  /** Another phone of the demo teacher, with records of its own. */
  otherPhone: Page;
  /** The phone's connection. The app's own files stay at hand, as on a phone. */
  network: { cut: () => Promise<void>; restore: () => Promise<void> };
};

type WorkerFixtures = { appUrl: string };

export const test = base.extend<Options & Fixtures, WorkerFixtures>({
  seed: ['demo', { option: true }],
  startsAt: ['2026-09-15T06:45:00+08:00', { option: true }],

  appUrl: [
    async ({ browserName: _ }, use) => {
      const app = await serveApp();
      await use(app.url);
      app.stop();
    },
    { scope: 'worker' },
  ],
  baseURL: ({ appUrl }, use) => use(appUrl),

  backend: async ({ seed, startsAt }, use) => {
    const now = new Date(startsAt);
    const backend = await startDevServer({ port: 0, dataDir: null, seed, now });
    await use(backend);
    await backend.stop();
  },

  page: async ({ page, backend, startsAt }, use) => {
    const errors: Error[] = [];
    page.on('pageerror', (error) => errors.push(error));
    await preparePhone(page, backend.url, startsAt);
    await use(page);
    expect(errors).toEqual([]);
  },

  newPhonePage: async ({ page, backend, startsAt }, use) => {
    await openSignedIn(page, backend.url, startsAt);
    await use(page);
  },

  teacherPage: async ({ newPhonePage: page }, use) => {
    await dock(page).waitFor();
    await use(page);
  },

  otherPhone: async ({ browser, backend, startsAt }, use) => {
    const context = await browser.newContext();
    const phone = await context.newPage();
    await preparePhone(phone, backend.url, startsAt);
    await openSignedIn(phone, backend.url, startsAt);
    await dock(phone).waitFor();
    await use(phone);
    await context.close();
  },

  network: async ({ context, appUrl }, use) => {
    const files = `${appUrl}/**`;
    await use({
      async cut() {
        await context.route(files, async (route) =>
          route.fulfill({ response: await route.fetch() }),
        );
        await context.addCookies([{ name: CUT, value: 'yes', url: appUrl }]);
        await context.setOffline(true);
      },
      async restore() {
        await context.setOffline(false);
        // Files may still be on their way through the route.
        await context.unrouteAll({ behavior: 'wait' });
        await context.clearCookies({ name: CUT });
        for (const page of context.pages()) {
          await page.evaluate(() => window.dispatchEvent(new Event('online')));
        }
      },
    });
    // The journey may end while the page still asks for a file.
    await context.unrouteAll({ behavior: 'ignoreErrors' });
  },
});

const preparePhone = (page: Page, backendUrl: string, startsAt: string) =>
  page.addInitScript(setUpPhone, {
    settings: { backendUrl, backendKey: PUBLISHABLE_KEY },
    startsAt,
    cut: CUT,
  });

async function openSignedIn(page: Page, backendUrl: string, startsAt: string) {
  const answer = await fetch(`${backendUrl}/auth/v1/token?grant_type=password`, {
    method: 'POST',
    headers: {
      apikey: PUBLISHABLE_KEY,
      'content-type': 'application/json',
      // As the teacher's phone: another device would raise a notice.
      'user-agent': 'okhttp/4.12.0',
    },
    body: JSON.stringify(DEMO_ACCOUNT),
  });
  const given = await answer.json();
  // The server goes by the real time, by which the login would never run out on the phone.
  const expires_at = Date.parse(startsAt) / 1000 + given.expires_in;
  const session = JSON.stringify({ ...given, expires_at });
  // Any file of the app will do to reach its storage before the app itself runs.
  await page.goto('/metadata.json');
  await page.evaluate((text) => localStorage.setItem('sb-127-auth-token', text), session);
  await page.goto('/');
}

/** The cookie of a cut connection. Chromium doesn't tell a page of it that is opened afterwards. */
const CUT = 'journey-cut';

type PhoneSetUp = { settings: Partial<BuildSettings>; startsAt: string; cut: string };

/** Runs in the page before the app does. */
function setUpPhone({ settings, startsAt, cut }: PhoneSetUp) {
  globalThis.elomSettings = settings;
  Object.defineProperty(navigator, 'onLine', { get: () => !document.cookie.includes(cut) });

  // Journeys through several pages go on with the time of the first.
  const begun = Number(sessionStorage.getItem('journey-begun')) || Date.now();
  sessionStorage.setItem('journey-begun', String(begun));
  const ahead = Date.parse(startsAt) - begun;
  const RealDate = Date;
  globalThis.Date = class extends RealDate {
    constructor(...parts: [] | [number]) {
      super(...((parts.length === 0 ? [RealDate.now() + ahead] : parts) as [number]));
    }
    static now() {
      return RealDate.now() + ahead;
    }
  } as DateConstructor;
}

/** The tabs at the bottom of the screen. Pages may have tabs of their own. */
export const dock = (page: Page) =>
  page
    .getByRole('tablist')
    .filter({ has: page.getByRole('tab', { name: 'Classes', exact: true, includeHidden: true }) });

/** Goes to an address within the running app, much quicker than `page.goto`, which starts it anew. */
export const open = (page: Page, address: string) =>
  page.evaluate((to) => {
    const router = elomTest.router as ReturnType<typeof useRouter>;
    router.replace(to as '/');
  }, address);

/** Lays the page of an address over the one that is open, as a tapped notification does. */
export const openAbove = (page: Page, address: string) =>
  page.evaluate((to) => {
    const router = elomTest.router as ReturnType<typeof useRouter>;
    router.push(to as '/');
  }, address);

/** Leaves the app no room to write, until the answered function is called. */
export async function fillPhone(page: Page) {
  const devTools = await page.context().newCDPSession(page);
  const { origin } = new URL(page.url());
  await devTools.send('Storage.overrideQuotaForOrigin', { origin, quotaSize: 1 });
  return () => devTools.send('Storage.overrideQuotaForOrigin', { origin });
}

/** Lets nothing read or write the records on the phone, until the answered function is called. */
export async function blockRecords(page: Page) {
  const free = await page.evaluateHandle(() => {
    const { prototype } = Worker;
    const { postMessage } = prototype;
    prototype.postMessage = function refuse(this: Worker, { id }: { id: number }) {
      const data = { id, error: 'disk I/O error' };
      this.dispatchEvent(new MessageEvent('message', { data }));
    };
    return () => Object.assign(prototype, { postMessage });
  });
  return () => free.evaluate((freeNow) => void freeNow());
}

export { expect };
