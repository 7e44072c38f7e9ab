/*
 * What the app's bundle finds on a phone. It runs before the bundle in a context of its own, beside
 * `host`: what `startApp.ts` lends it of Node.
 */
import { animatedStyles } from './animatedStyles.mjs';
import { engine } from './engine.mjs';
import { expo } from './expo.mjs';
import { readFaults } from './faults.mjs';
import { goBack, leaveAndReturn, openLink, reactNative } from './reactNative.mjs';
import { press, readTexts, type } from './screenReader.mjs';
import { fabric } from './views.mjs';

Object.assign(globalThis, engine, reactNative, {
  window: globalThis,
  global: globalThis,
  nativeFabricUIManager: fabric,
  expo,
  phone: { press, type, readTexts, readFaults, leaveAndReturn, goBack, openLink },
});
Object.defineProperty(globalThis, '__mapperRegistry', animatedStyles);
