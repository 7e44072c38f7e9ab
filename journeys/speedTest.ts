import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { chromium } from '@playwright/test';
import { test as base } from './fixtures';

/** A journey that measures how fast the app is for a teacher with a year of records. */
export const test = base.extend({
  seed: 'big',

  /** An ordinary window: the database of a private one takes several times longer to save. */
  context: async (
    { launchOptions, viewport, isMobile, hasTouch, locale, timezoneId, permissions, baseURL },
    use,
  ) => {
    const profile = await mkdtemp(join(tmpdir(), 'elom-journey-'));
    const context = await chromium.launchPersistentContext(profile, {
      ...{ ...launchOptions, viewport, isMobile, hasTouch, locale, timezoneId, permissions },
      baseURL,
      reducedMotion: 'reduce',
    });
    await use(context);
    await context.close();
    await rm(profile, { recursive: true, force: true });
  },
});
