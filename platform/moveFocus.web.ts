import type { MoveFocus } from './moveFocus.types';

export const moveFocus: MoveFocus = (control) => (control as unknown as HTMLElement)?.focus();
