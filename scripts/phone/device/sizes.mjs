/** The phone's screen, with its width and height in points. */
export const SCREEN = { width: 393, height: 851, scale: 2.75, fontScale: 1, densityDpi: 440 };

/** Nothing is laid out: every view has this place. */
export const BOX = { x: 0, y: 0, width: 300, height: 40 };
