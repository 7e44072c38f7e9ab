/** Gives the keyboard's focus back to the control that led away from this screen, on return. */
export type UseReturnFocus = () => void;
