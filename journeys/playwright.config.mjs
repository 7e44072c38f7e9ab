import { defineConfig } from '@playwright/test';
import { findChromium } from '../scripts/chromium.mjs';

// The backend's client asks for a WebSocket when it is made; Node 20 has none.
globalThis.WebSocket ??= class WebSocket {};

const MEASURED_ALONE = /(?<!lesson)Speed\.journey\.ts$/;

export default defineConfig({
  projects: [
    // What a year of records takes is measured on a machine that does nothing else.
    { name: 'roads', testMatch: '*.journey.ts', testIgnore: MEASURED_ALONE },
    { name: 'speed', testMatch: MEASURED_ALONE, workers: 1 },
  ],
  outputDir: '../test-results',
  fullyParallel: true,
  workers: 4,
  forbidOnly: true,
  // A machine that stalls for a moment can lose a gesture; the report names what needed another try.
  retries: 2,
  // The other stages of the tests keep the machine busy.
  timeout: 90_000,
  expect: { timeout: 20_000 },
  reporter: 'list',
  use: {
    viewport: { width: 360, height: 780 },
    isMobile: true,
    hasTouch: true,
    locale: 'en-PH',
    timezoneId: 'Asia/Manila',
    // A page that was opened without a connection may else not call the local backend later on.
    permissions: ['local-network-access'],
    screenshot: 'only-on-failure',
    launchOptions: { executablePath: findChromium() },
  },
});
