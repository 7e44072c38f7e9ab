import type { GuardPageExit } from './pageExit.types';

export const guardPageExit: GuardPageExit = (isHeld) => {
  const ask = (event: BeforeUnloadEvent) => {
    if (isHeld()) event.preventDefault();
  };
  window.addEventListener('beforeunload', ask);
  return () => window.removeEventListener('beforeunload', ask);
};
