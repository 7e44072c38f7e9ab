import './fontScale';
import type { StartApp } from './startApp.types';

const WIDEST_PHONE = 600;

/**
 * In a wide browser window the app runs in a frame as wide as a phone. So everything that asks for
 * the window's size or measures within it, packages included, gets the phone's.
 */
export const startApp: StartApp = (load) => {
  const inFrame = window.parent !== window;
  if (inFrame || window.innerWidth <= WIDEST_PHONE) load();
  else showPhone();
};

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
