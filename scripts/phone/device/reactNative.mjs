/* React Native's own modules, and the scheduler that its renderer works by. */
import { engine } from './engine.mjs';
import { addFault } from './faults.mjs';
import { silentModule } from './silentModule.mjs';
import { BOX, SCREEN } from './sizes.mjs';

const { host } = globalThis;

const pixels = {
  ...SCREEN,
  width: SCREEN.width * SCREEN.scale,
  height: SCREEN.height * SCREEN.scale,
};

const CONSTANTS = {
  PlatformConstants: { reactNativeVersion: { major: 0, minor: 85, patch: 3 }, Version: 34 },
  DeviceInfo: { Dimensions: { windowPhysicalPixels: pixels, screenPhysicalPixels: pixels } },
  SourceCode: { scriptURL: 'file:///app.js' },
  AppState: { initialAppState: 'active' },
};

const box = [BOX.x, BOX.y, BOX.width, BOX.height];
const no = (answer) => answer(false);
const FUNCTIONS = {
  Appearance: { getColorScheme: () => 'light' },
  AccessibilityInfo: { isReduceMotionEnabled: no, isTouchExplorationEnabled: no },
  IntentAndroid: { getInitialURL: async () => host.links.first, canOpenURL: async () => true },
  NativeMicrotasksCxx: { queueMicrotask: engine.queueMicrotask },
  NativeDOMCxx: {
    linkRootNode: () => ({}),
    measure: (_node, tell) => tell(...box, 0, 0),
    measureInWindow: (_node, tell) => tell(...box),
    measureLayout: (_node, _other, _fail, tell) => tell(...box),
    getBoundingClientRect: () => box,
  },
};

/** Modules of other builds, and what would animate and measure on the phone's own threads. */
const ABSENT = ['ExpoGo', 'ExpoUpdates', 'NativePerformanceCxx', 'ReanimatedModule'];

const scheduleCallback = (_priority, callback) => {
  const task = { callback };
  const work = () => {
    const rest = task.callback?.(false);
    task.callback = typeof rest === 'function' ? rest : null;
    if (task.callback) setTimeout(work);
  };
  setTimeout(work);
  return task;
};

/** Another app comes to the front, and then this one again. */
export function leaveAndReturn() {
  for (const app_state of ['background', 'active']) {
    globalThis.__rctDeviceEventEmitter.emit('appStateDidChange', { app_state });
  }
}

/** The phone's own way back. */
export const goBack = () => globalThis.__rctDeviceEventEmitter.emit('hardwareBackPress');

/** A link was tapped elsewhere while the app runs. */
export const openLink = (url) => globalThis.__rctDeviceEventEmitter.emit('url', { url });

export const reactNative = {
  RN$Bridgeless: true,
  RN$enableMicrotasksInReact: true,
  RN$handleException(error) {
    addFault(String(error?.stack ?? error));
    return true;
  },
  RN$registerCallableModule() {},
  RN$LegacyInterop_UIManager_getConstants: () => ({}),
  RN$LegacyInterop_UIManager_getDefaultEventTypes: () => ({}),
  RN$LegacyInterop_UIManager_getConstantsForViewManager: () => ({ NativeProps: {} }),
  nativeModuleProxy: {},
  __turboModuleProxy: (name) =>
    ABSENT.includes(name)
      ? null
      : silentModule({ getConstants: () => CONSTANTS[name] ?? {}, ...FUNCTIONS[name] }),
  nativeRuntimeScheduler: {
    unstable_ImmediatePriority: 1,
    unstable_UserBlockingPriority: 2,
    unstable_NormalPriority: 3,
    unstable_LowPriority: 4,
    unstable_IdlePriority: 5,
    unstable_now: () => Date.now(),
    unstable_shouldYield: () => false,
    unstable_requestPaint() {},
    unstable_getCurrentPriorityLevel: () => 3,
    unstable_scheduleCallback: scheduleCallback,
    unstable_cancelCallback: (task) => {
      task.callback = null;
    },
  },
};
