export type Links = {
  /** Web pages, mail ("mailto:") and the like, opened outside the app. Fails when nothing can. */
  open: (url: string) => Promise<void>;
  canOpen: (url: string) => Promise<boolean>;
  /** The page about this app in the phone's settings. */
  openSettings: () => Promise<void>;
  /** The link into the app that the phone brought last. */
  latest: () => string | null;
};
