import type { OpenTestDoor } from './testDoor.types';

/** The phone's app has no such door. */
export const openTestDoor: OpenTestDoor = () => {};
