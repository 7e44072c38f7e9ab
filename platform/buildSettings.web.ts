import type { BuildSettings } from './buildSettings.types';
import { compiledSettings } from './compiledSettings';

declare global {
  /** Set by a page before the app runs, so that one build can talk to many local backends. */
  var elomSettings: Partial<BuildSettings> | undefined;
}

export const buildSettings: BuildSettings = { ...compiledSettings, ...globalThis.elomSettings };
