export type Scheme = 'light' | 'dark';

export type ColourScheme = {
  /** The phone's own scheme. While an override is set it may give the override instead. */
  useSystem: () => Scheme;
  /** What the phone draws itself (keyboard, dialogs) follows this; none returns to its own. */
  override: (scheme: Scheme | null) => void;
  /** The colour behind the app's views. */
  setBackground: (colour: string) => Promise<void>;
};
