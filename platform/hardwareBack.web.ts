import type { OnHardwareBack } from './hardwareBack.types';

const handlers = new Set<{ handle: () => boolean }>();

/** The Escape key stands in for the button that browsers lack. */
function onKeyDown(event: KeyboardEvent) {
  // An open modal takes the key itself, as it takes the button on the phone.
  if (event.key !== 'Escape' || document.querySelector('[aria-modal="true"]')) return;
  [...handlers].reverse().some(({ handle }) => handle());
}

export const onHardwareBack: OnHardwareBack = (handler) => {
  const entry = { handle: handler };
  if (handlers.size === 0) document.addEventListener('keydown', onKeyDown);
  handlers.add(entry);
  return () => {
    handlers.delete(entry);
    if (handlers.size === 0) document.removeEventListener('keydown', onKeyDown);
  };
};
