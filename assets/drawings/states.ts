/*
 * Builds whole SVG documents as strings, one for each state, and a separate strip of ground shapes
 * joined into one string. Small helpers return pieces of markup, and frame lays these over a
 * shared background and closes the document. Pieces are painted in the order they are given, so a
 * later one covers an earlier one. Everything is worked out once, when the module loads.
 */
import { box, curve } from './shapes';

/**
 * The five state drawings, flat and in fixed colours on both pages, 600 wide and 700 high. They are
 * written by hand, since the app draws them as vectors: no filters, no masks.
 */
const BRAND = 'url(#brand)';
const SLATE = '#31506e';
const CYAN = '#20cbd8';

const BLOB = curve(
  [
    [300, 66],
    [452, 118],
    [548, 286],
    [532, 470],
    [414, 588],
    [196, 596],
    [78, 484],
    [52, 300],
    [140, 132],
  ],
  true,
);

/**
 * The gradients are defined in each drawing because url(#brand) and url(#mint) look them up by id.
 * The header path follows the inside of the card's border: the stroke of 6 reaches 3 inward, so
 * the card's left edge 131 becomes 134, its top 103 becomes 106 and its radius 52 becomes 49.
 * Change the card and the path must follow.
 */
const frame = (...motif: string[]) =>
  `<svg viewBox="0 0 600 700"><defs><linearGradient id="brand" x1="0" y1="0" x2="1" y2="1"><stop offset="0" stop-color="#36e2ea"/><stop offset="1" stop-color="#16bfd0"/></linearGradient><linearGradient id="mint" x1="0" y1="0" x2="1" y2="0"><stop offset="0" stop-color="#83e6c4"/><stop offset="1" stop-color="#43cdaa"/></linearGradient></defs>` +
  `<ellipse cx="300" cy="648" rx="214" ry="30" fill="#d9f4f6"/>` +
  `<path d="${BLOB}" fill="#e5fafc"/>` +
  `<rect x="131" y="103" width="338" height="514" rx="52" fill="#ffffff" stroke="#cdeef2" stroke-width="6"/>` +
  `<path d="M134 182V155A49 49 0 0 1 183 106H417A49 49 0 0 1 466 155V182Z" fill="${BRAND}"/>` +
  `${motif.join('')}</svg>`;

/**
 * Round caps reach half the width past both ends: M300 526V570 at width 13 covers 519.5 to 576.5.
 */
const line = (d: string, color: string, width: number) =>
  `<path d="${d}" fill="none" stroke="${color}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"/>`;
const bar = (x: number, y: number, width: number, height: number, radius: number, color: string) =>
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="${radius}" fill="${color}"/>`;
const disc = (x: number, y: number, radius: number, color: string) =>
  `<circle cx="${x}" cy="${y}" r="${radius}" fill="${color}"/>`;
/**
 * Both bars are centred on x 300, and the inner one has 19 above and below it: 19 + 14 + 19 = 52.
 */
const caption = (y: number) =>
  bar(196, y, 208, 52, 22, '#effafc') + bar(228, y + 19, 144, 14, 7, '#cfe9ed');
const eyes = (y: number) => disc(268, y, 9, SLATE) + disc(332, y, 9, SLATE);

/**
 * Columns 0 to 3 start at 212, 259, 306 and 353, so the row ends at 388 and is centred on 300. The
 * calendar leaves out column 2 of row 1, because the cyan day with the tick is drawn at that very
 * place, 306 by 402.
 */
const dayTile = (column: number, row: number) =>
  bar(212 + column * 47, 352 + row * 50, 35, 37, 10, '#dff5f8');

/** Half of a refresh sign; its head leads clockwise. */
function chasingArrow(turn: number): string {
  // The turn is about 300 340, the centre of the arc of radius 79, so the halves at 0 and 180 lie
  // on one circle. The stroke of 14 rounds the head's corners and adds 7 on each side.
  return `<g transform="rotate(${turn} 300 340)">${line('M224 318A79 79 0 0 1 366 297', CYAN, 27)}<path d="M390 258L392 326L326 318Z" fill="${CYAN}" stroke="${CYAN}" stroke-width="14" stroke-linejoin="round"/></g>`;
}

/**
 * The type takes any string as a key, so a misspelt state passes the compiler and gives undefined.
 * In the offline drawing the white slash must come before the cyan one: 46 against 27 wide, it
 * leaves a gap of 9.5 on either side.
 */
export const states: Record<string, string> = {
  done: frame(
    line('M176 248L154 226', CYAN, 13),
    line('M206 222L196 194', CYAN, 13),
    line('M164 286L134 280', CYAN, 13),
    '<circle cx="300" cy="326" r="100" fill="url(#mint)" stroke="#a8f0d8" stroke-width="12"/>',
    line('M254 330L286 362L348 296', '#ffffff', 26),
    eyes(464),
    line('M272 486Q300 510 328 486', SLATE, 9),
    caption(534),
  ),
  empty: frame(
    '<rect x="168" y="218" width="264" height="330" rx="36" fill="none" stroke="#bfe8ed" stroke-width="7" stroke-linecap="round" stroke-dasharray="24 20"/>',
    '<path d="M300 262L392 306L300 352L208 306Z" fill="#dff7fa" stroke="#dff7fa" stroke-width="10" stroke-linejoin="round"/>',
    '<path d="M204 322L296 368V470L204 424Z" fill="#a9e6ee" stroke="#a9e6ee" stroke-width="10" stroke-linejoin="round"/>',
    '<path d="M396 322L304 368V470L396 424Z" fill="#c5eff4" stroke="#c5eff4" stroke-width="10" stroke-linejoin="round"/>',
    disc(300, 548, 48, BRAND),
    line('M300 526V570', '#ffffff', 13),
    line('M278 548H322', '#ffffff', 13),
  ),
  offline: frame(
    line('M206 296A134 134 0 0 1 394 296', '#a6e3f0', 25),
    line('M238 336A88 88 0 0 1 362 336', '#a6e3f0', 25),
    line('M269 376A44 44 0 0 1 331 376', '#a6e3f0', 25),
    disc(300, 416, 17, '#a6e3f0'),
    line('M218 414L382 250', '#ffffff', 46),
    line('M218 414L382 250', CYAN, 27),
    eyes(490),
    line('M272 530Q300 504 328 530', SLATE, 9),
    '<g transform="rotate(-14 148 556)"><rect x="98" y="500" width="100" height="112" rx="26" fill="url(#brand)"/><rect x="141" y="524" width="14" height="40" rx="7" fill="#ffffff"/><circle cx="148" cy="584" r="8.500" fill="#ffffff"/></g>',
  ),
  building: frame(
    bar(238, 74, 124, 66, 24, '#078ea0'),
    disc(300, 96, 11, '#ffffff'),
    bar(190, 254, 220, 218, 30, '#f4fcfd'),
    '<path d="M190 322V284A30 30 0 0 1 220 254H380A30 30 0 0 1 410 284V322Z" fill="url(#brand)"/>',
    [0, 1, 2, 3]
      .map((column) => dayTile(column, 0) + (column === 2 ? '' : dayTile(column, 1)))
      .join(''),
    bar(306, 402, 35, 37, 10, CYAN),
    line('M315 421L321 427L332 415', '#ffffff', 6),
    bar(204, 514, 120, 16, 8, '#dff5f8'),
    disc(440, 548, 76, CYAN),
    disc(440, 548, 58, '#ffffff'),
    line('M440 512V548L466 563', SLATE, 11),
  ),
  update: frame(
    chasingArrow(0),
    chasingArrow(180),
    caption(490),
    '<path d="M396 604A42 42 0 0 1 398 520A60 60 0 0 1 510 512A46 46 0 0 1 514 604Z" fill="#d5f3f7" stroke="#ffffff" stroke-width="8" stroke-linejoin="round"/>',
    line('M455 534V586', CYAN, 15),
    line('M429 560H481', CYAN, 15),
  ),
};

/** Ground lines under the greeting mascot, in the colour they are given: 252 by 58. */
export const GROUND_SPLASH = [
  box(72, 121, 150, 18, 9),
  box(42, 133, 204, 18, 9),
  box(254, 134, 16, 10, 5),
  box(24, 145, 234, 17, 8.5),
  box(264, 149, 12, 9, 4.5),
  box(50, 156, 206, 15, 7.5),
  box(32, 165, 12, 8, 4),
  box(98, 166, 112, 13, 6.5),
].join('');
