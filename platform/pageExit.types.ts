/** What a browser does with a page that the app knows nothing of. Phones have no such exits. */
export type PageExitGuard = {
  /** Whether closing or reloading the page would lose something: then the browser asks. */
  holdsReload: () => boolean;
  /** Whether the browser's own buttons may not turn the app to this path now. */
  holdsTurn: (path: string) => boolean;
  /** A turn was held. `leave` makes it after all. */
  onHeldTurn: (leave: () => void) => void;
};

/** Guards the page's exits until the function that it gives is called. */
export type GuardPageExit = (guard: PageExitGuard) => () => void;
