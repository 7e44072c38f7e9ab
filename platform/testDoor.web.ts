import type { OpenTestDoor } from './testDoor.types';

declare global {
  /** Parts of the running app, for browser tests and for the browser's console. */
  var elomTest: Record<string, unknown>;
}

globalThis.elomTest = {};

export const openTestDoor: OpenTestDoor = (name, part) => {
  globalThis.elomTest[name] = part;
};
