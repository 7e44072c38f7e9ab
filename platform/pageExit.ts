import type { GuardPageExit } from './pageExit.types';

export const guardPageExit: GuardPageExit = () => () => {};
