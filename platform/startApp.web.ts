import './fontScale';
// Has to hear of the browser's back button before the router does.
import './pageExit';
// Brings what loads the files of screens.
import 'expo';
import { systemClock } from './clock';
import { measureAtOnce } from './layoutReports.web';
import type { StartApp } from './startApp.types';

const WIDEST_PHONE = 600;

/**
 * In a wide browser window the app runs in a frame as wide as a phone. So everything that asks for
 * the window's size or measures within it, packages included, gets the phone's.
 */
export const startApp: StartApp = (load) => {
  const inFrame = window.parent !== window;
  if (!inFrame && window.innerWidth > WIDEST_PHONE) {
    showPhone();
    return;
  }
  measureAtOnce();
  void loadScreens(FIRST_SCREENS).then(load);
  systemClock.after(START_MS, loadOtherScreens);
};

/** The files that the first screen needs: the layouts and the tabs. */
const FIRST_SCREENS = /\/_layout\.|\/\(tabs\)\//;

/** When the other screens begin to load. By then the first has had the processor to itself. */
const START_MS = 3000;

/**
 * Each screen is a file of its own. One whose file is still to be loaded opens as an empty page,
 * which React then holds for a third of a second.
 */
async function loadScreens(names: RegExp) {
  const { ctx: screens }: typeof import('expo-router/_ctx') = require('expo-router/_ctx');
  const wanted = screens.keys().filter((name) => names.test(name));
  // What can't be loaded now is asked for again when the teacher opens it.
  await Promise.allSettled(wanted.map(async (name) => screens(name)));
}

/** Loads the other screens one by one, in quiet moments. */
async function loadOtherScreens() {
  const { ctx: screens }: typeof import('expo-router/_ctx') = require('expo-router/_ctx');
  for (const screen of screens.keys()) {
    await new Promise((resolve) => requestIdleCallback(resolve));
    await Promise.allSettled([screens(screen)]);
  }
}

function showPhone() {
  const phone = document.createElement('iframe');
  phone.src = location.href;
  phone.title = document.title;
  phone.style.cssText =
    'display: block; width: 412px; height: min(100%, 915px); margin: auto; border: 0';
  phone.addEventListener('load', () => {
    phone.focus();
    followAddress(phone.contentWindow);
  });
  document.body.style.cssText = 'margin: 0; display: flex; background: #ccd4dd';
  document.body.replaceChildren(phone);
}

/** Shows the app's address in the address bar, so that a reload stays on the same screen. */
function followAddress(app: Window | null) {
  app?.navigation?.addEventListener('currententrychange', () =>
    history.replaceState(null, '', app.location.href),
  );
}
