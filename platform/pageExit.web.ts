import type { GuardPageExit, PageExitGuard } from './pageExit.types';

const guards = new Set<PageExitGuard>();

export const guardPageExit: GuardPageExit = (guard) => {
  guards.add(guard);
  return () => {
    guards.delete(guard);
  };
};

let cameFrom = 0;
let isReturning = false;
let isLeaving = false;

window.addEventListener('beforeunload', (event) => {
  if ([...guards].some((guard) => guard.holdsReload())) event.preventDefault();
});

// Older browsers don't tell where a turn came from: it was the back button, most likely.
window.navigation?.addEventListener('currententrychange', ({ from }) => {
  cameFrom = from.index;
});

// Listening from the start, this hears of a turn before the router does, and can keep it from it.
window.addEventListener('popstate', (event) => {
  if (isReturning) {
    isReturning = false;
    event.stopImmediatePropagation();
    return;
  }
  if (isLeaving) {
    isLeaving = false;
    return;
  }
  const guard = [...guards].find(({ holdsTurn }) => holdsTurn(window.location.pathname));
  if (!guard) return;

  event.stopImmediatePropagation();
  const steps = (window.navigation?.currentEntry?.index ?? 0) - cameFrom || -1;
  isReturning = true;
  window.history.go(-steps);
  guard.onHeldTurn(() => {
    isLeaving = true;
    window.history.go(steps);
  });
});
