import type { ComponentType } from 'react';

/** One of the app's own pictures, in a square. What stands around it says what it shows. */
export type StillPicture = ComponentType<{ source: number; size: number }>;
