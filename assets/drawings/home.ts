import { hue } from './palette';
import { badge, goldStar, openBook, pencil, tick } from './props';
import { type Drawing, place } from './solid';

/** A notebook whose page has just been graded, on 640 by 579. */
export const notebookGrade: Drawing = [
  place({ x: 300, y: 322, scale: 1.62, turn: -4 }, openBook(hue.cyan)),
  place({ x: 446, y: 150 }, goldStar(96)),
  place({ x: 168, y: 470 }, badge(70, hue.green, tick(70, '#ffffff', 20))),
  place({ x: 528, y: 386, scale: 1.24, turn: 24 }, pencil(hue.coral)),
];
