/**
 * While `isHeld` says so, a browser asks before it reloads or closes the page. Gives the function
 * that ends it. Phones have no such exits.
 */
export type GuardPageExit = (isHeld: () => boolean) => () => void;
