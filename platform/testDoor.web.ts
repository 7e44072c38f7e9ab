import type { OpenTestDoor } from './testDoor.types';

const elomTest: Record<string, unknown> = {};
Object.assign(globalThis, { elomTest });

export const openTestDoor: OpenTestDoor = (name, part) => {
  elomTest[name] = part;
};
