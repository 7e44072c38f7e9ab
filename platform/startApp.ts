/*
 * Runs `load` at once, before the call returns.
 */
import type { StartApp } from './startApp.types';

export const startApp: StartApp = (load) => load();
