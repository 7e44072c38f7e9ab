/** How long movements take, in milliseconds. */
export const duration = { instant: 80, fast: 120, base: 200, slow: 320, slower: 480 } as const;

/** The slots of the navigation dock: how they are pressed and selected. */
export const navHoldMotion = {
  pressScale: 0.97,
  duration: 120,
  travel: 320,
  /** The longest press that still counts as a tap. */
  maxHoldDuration: 60000,
  fade: 120,
  dampingRatio: 1,
} as const;

/** The rows of the navigation menu. */
export const menuHoldMotion = {
  scale: 0.985,
  holdDelay: 200,
  duration: 120,
  travel: 200,
  dampingRatio: 1,
} as const;

/** The panel of the navigation menu. */
export const navMenuMotion = {
  duration: 320,
  dampingRatio: 1,
  crossfadeDuration: 240,
  /** The content shows once the panel is dragged this many heights of the dock… */
  revealAfterRows: 0.85,
  /** …and stays until it is dragged back this many points further. */
  revealHysteresis: 12,
} as const;
