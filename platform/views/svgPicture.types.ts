import type { ReactElement } from 'react';

/**
 * Turns SVG text into an element that fills its parent. Reading the text takes a phone a while, so
 * keep the element: it may be drawn in several places at once.
 */
export type ReadSvgPicture = (svg: string) => ReactElement;
