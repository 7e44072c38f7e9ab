import type { Page } from '@playwright/test';
import type Axe from 'axe-core';
import DEMO_ACCOUNT from '@/devserver/demoAccount.json';
import type { ThemePreference } from '@/localisation/devicePreferencesStore';
import { dock, expect, open, test } from './fixtures';
import { button } from './pressing';
import { classAddress, readServer } from './serverRecords';

/** The main screens, each with the buttons that open its sheets, menus and questions. */
type Screens = Record<string, readonly RegExp[]>;

const SIGNED_OUT: Screens = {
  '/': [],
  '/accounts': [],
  '/check-email': [],
  '/forgot-password': [],
  '/sign-in': [],
  '/sign-up': [],
};
const SIGNED_IN: Screens = {
  '/': [/Change grading period$/],
  '/archive': [],
  '/classes': [/^Filter Classes/, /^Sort/, /^View/],
  '/classes/[classId]': [/^Class Actions/],
  '/classes/[classId]/attendance': [/^Choose attendance date/],
  '/classes/[classId]/attendance-overview': [],
  '/classes/[classId]/edit': [/^Start Time/],
  '/classes/[classId]/grades': [/^Grading period/],
  '/classes/[classId]/items/[itemId]': [/^More Actions/],
  '/classes/[classId]/items/new': [/^Assessment Date/, /^Grade Component/],
  '/classes/[classId]/students/edit?studentId=[studentId]': [/^Customize/, /^Sex/],
  '/classes/[classId]/students/manage': [],
  '/classes/[classId]/students/new': [],
  '/classes/archived': [],
  '/classes/new': [/^More Actions/],
  '/classes/schedule': [/^Choose date/],
  '/devices': [/^Sign Out of Other Devices/],
  '/email-address': [],
  '/feedback': [/^Where it happened/],
  '/join-school': [],
  '/login-security': [/^Delete My Account/],
  '/messages': [/^Academic Report/],
  '/messages/send': [/^Class Scope/],
  '/notifications': [/^More Actions/],
  '/profile': [],
  '/reports': [/^Export Report/, /^Class Scope/, /^Grading Period/],
  '/reports/at-risk': [/^More Actions/],
  '/search': [],
  '/set-password': [],
  '/settings': [/^Theme/, /^Language/, /^Class Reminders/, /^Sign Out/],
  '/starred': [],
  '/students': [/^Filter Students/, /^Class, /, /^Sort/, /^View/],
  '/students/[studentId]': [/^View student details/],
  '/sync': [/^Sync Preferences/],
  '/sync-review': [],
  '/thresholds': [/^Choose class/],
};

// Twice some hundred screens and sheets.
test.setTimeout(300_000);
test.use({
  contextOptions: { reducedMotion: 'reduce' },
  // Only what is in sight is measured.
  viewport: { width: 360, height: 2400 },
});

/** What axe finds wrong with the open sheet, or else with the whole page. */
async function findFaults(page: Page): Promise<string[]> {
  if (!(await page.evaluate(() => 'axe' in window))) {
    await page.addScriptTag({ path: 'node_modules/axe-core/axe.min.js' });
  }
  return page.evaluate(async () => {
    const { axe } = window as unknown as { axe: typeof Axe };
    const sheet = [...document.querySelectorAll('[aria-modal=true]')].at(-1);
    const { violations } = await axe.run(sheet ?? document, {
      runOnly: ['wcag2a', 'wcag2aa'],
      resultTypes: ['violations'],
      // The browser's keyboard scrolls what has nothing to focus, too.
      rules: { 'scrollable-region-focusable': { enabled: false } },
    });
    return violations.flatMap(({ id, nodes }) =>
      nodes.map(({ html, failureSummary }) => `${id}: ${failureSummary} ${html}`),
    );
  });
}

/** Waits until the page has said the same for a moment and isn't busy. */
async function settle(page: Page) {
  const busy = page.locator('[aria-busy=true]').filter({ visible: true });
  let before = '';
  await expect(async () => {
    const now = await page.locator('body').innerText();
    const isSettled = now === before && (await busy.count()) === 0;
    before = now;
    expect(isSettled).toBe(true);
  }).toPass({ intervals: [250] });
}

async function check(page: Page, place: string) {
  await settle(page);
  expect.soft(await findFaults(page), place).toEqual([]);
}

async function visit(page: Page, screens: Screens, ids: Record<string, string> = {}) {
  for (const [pattern, openers] of Object.entries(screens)) {
    await open(
      page,
      pattern.replace(/\[(\w+)\]/g, (_, name) => String(ids[name])),
    );
    await check(page, pattern);
    for (const opener of openers) {
      await button(page, opener).filter({ visible: true }).first().tap();
      await page.getByRole('dialog').waitFor();
      await check(page, `${pattern} ${opener}`);
      await page.keyboard.press('Escape');
      await expect(page.getByRole('dialog')).toHaveCount(0);
    }
  }
}

for (const theme of ['light', 'dark'] satisfies ThemePreference[]) {
  test(`in the ${theme} scheme all texts stand out and all controls have a name`, async ({
    page,
    backend,
  }) => {
    await page.addInitScript(
      (preferences) => localStorage.setItem('elom.device-preferences.v1', preferences),
      JSON.stringify({ theme, language: 'en' }),
    );
    await page.goto('/');
    await visit(page, SIGNED_OUT);

    await open(page, '/sign-in');
    await page.getByLabel('Email Address, required').fill(DEMO_ACCOUNT.email);
    await page.getByLabel('Password, required').fill(DEMO_ACCOUNT.password);
    await button(page, 'Sign In').tap();
    const workspace = page.getByRole('radio', { name: /Personal Workspace/ });
    await workspace.waitFor({ timeout: 60_000 });
    await check(page, 'choice of a workspace');
    await workspace.tap();
    await button(page, 'Open Menu').tap();
    await check(page, 'menu');
    await page.keyboard.press('Escape');

    // The dock's layer covers the page, and axe doesn't measure what is covered.
    await dock(page).evaluate((tabs) => {
      let layer = tabs as HTMLElement;
      while (layer.parentElement && layer.offsetHeight < innerHeight) layer = layer.parentElement;
      layer.style.display = 'none';
    });
    const mathematics = await classAddress(backend.url, 'Mathematics');
    const classId = mathematics.replace('/classes/', '');
    const idIn = async (table: string, column: string) => {
      const row = (await readServer(backend.url, table)).find((of) => of.class_id === classId);
      return String(row?.[column]);
    };
    await visit(page, SIGNED_IN, {
      classId,
      studentId: await idIn('enrollments', 'student_id'),
      itemId: await idIn('grade_items', 'id'),
    });
  });
}
