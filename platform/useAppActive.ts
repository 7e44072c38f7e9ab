import { useSyncExternalStore } from 'react';
import { appLifecycle } from './appLifecycle';

/** Whether the teacher has the app before them, followed live. */
export const useAppActive = (): boolean =>
  useSyncExternalStore(appLifecycle.subscribe, appLifecycle.isActive);
