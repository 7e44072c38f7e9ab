/*
 * Writes the TypeScript modules that hold drawings as plain data. Each entry pairs a file with a
 * function that returns its whole text, and the renderer calls it with a browser page. Only the
 * outlines of the mark need that page, to measure paths; the other modules are put together from
 * strings. Texts and paths go between single quotes unescaped, so they must not contain one.
 */
import type { Page } from '@playwright/test';
import { lettering, MARK, WORDMARK_MARK } from '@/assets/drawings/brand';
import { GROUND_SPLASH, states } from '@/assets/drawings/states';

/** Drawings that the app draws itself, as modules of plain data. */
export const vectors: Record<string, (page: Page) => Promise<string> | string> = {
  'vectors/markOutlines.ts': markOutlines,
  'vectors/wordmarkShapes.ts': wordmarkShapes,
  'vectors/stateDrawings.ts': () =>
    `${HEADER}/** The five state drawings as SVG text, 600 by 700. */\nexport const STATE_DRAWINGS = {\n${Object.entries(
      states,
    )
      .map(([name, svg]) => `  ${name}:\n    '${svg}',\n`)
      .join('')}} as const;\n`,
  'vectors/groundSplash.ts': () =>
    `${HEADER}/** Ground lines under the greeting mascot. */\nexport const GROUND_SPLASH = {\n  viewBox: '24 121 252 58',\n  path: '${GROUND_SPLASH}',\n} as const;\n`,
};

/**
 * These constants may stand below the table because its functions read them only when called,
 * after the module has loaded.
 */
const HEADER = '// Drawn by scripts/artwork/render.ts.\n';
/**
 * Outline and dot have the same number of points, since they are paired by index.
 */
const POINTS = 96;
const DOT_RADIUS = 10;

type Point = { x: number; y: number };
const round = (value: number) => Math.round(value * 100) / 100;

async function markOutlines(page: Page): Promise<string> {
  const table = async (path: string, dotX: number) => {
    const outline = await walk(page, path);
    // A row is the outline's point followed by the dot's point of the same index, rounded to two
    // decimals.
    return outline.map(({ x, y }, index) => {
      const dot = dotFor(outline, dotX)[index] ?? { x: 0, y: 0 };
      return `  [${[x, y, dot.x, dot.y].map(round).join(', ')}],\n`;
    });
  };
  const type = 'readonly (readonly [x: number, y: number, dotX: number, dotY: number])[]';
  return (
    `${HEADER}/** Points round the two parts of the brand mark, each with the point of its dot that it flows to. */\n` +
    `type MarkOutline = ${type};\n\n` +
    `export const CYAN_OUTLINE: MarkOutline = [\n${(await table(MARK.arm, 35)).join('')}];\n\n` +
    `export const INK_OUTLINE: MarkOutline = [\n${(await table(MARK.stem, 65)).join('')}];\n`
  );
}

/** Points at even distances along the path. */
function walk(page: Page, path: string): Promise<Point[]> {
  return page.evaluate(
    ({ path, count }) => {
      // The browser can measure a path that is not part of the page, so nothing has to be drawn.
      const line = document.createElementNS('http://www.w3.org/2000/svg', 'path');
      line.setAttribute('d', path);
      const length = line.getTotalLength();
      return Array.from({ length: count }, (_, index) => {
        // Dividing by the count, not by the count less one, puts the last point at 95/96 of the
        // length. On a closed path the first point is thus not repeated.
        const { x, y } = line.getPointAtLength((index / count) * length);
        return { x, y };
      });
    },
    { path, count: POINTS },
  );
}

/**
 * The dot's points in the outline's own turning direction, started where the way from the outline
 * is shortest, so that nothing twists.
 */
function dotFor(outline: Point[], centreX: number): Point[] {
  // Twice the signed area, by the shoelace formula; only its sign matters. The corners (0,0),
  // (1,0), (1,1), (0,1) give 2, and the reverse order gives -2. The remainder leads from the last
  // point back to the first.
  const area = outline.reduce((sum, { x, y }, index) => {
    const next = outline[(index + 1) % outline.length] ?? { x, y };
    return sum + x * next.y - next.x * y;
  }, 0);
  // One step is 3.75 degrees, with the sign of the outline's direction. An outline without area
  // would give 0 and put the whole dot on one spot.
  const step = (Math.sign(area) * 2 * Math.PI) / POINTS;
  // Tries all 96 starting points, each one step further round the circle.
  const dots = Array.from({ length: POINTS }, (_, start) =>
    outline.map((_point, index) => {
      const angle = (start + index) * step;
      return { x: centreX + DOT_RADIUS * Math.cos(angle), y: 50 + DOT_RADIUS * Math.sin(angle) };
    }),
  );
  // The sum of squared distances between paired points. On a tie the earlier start wins.
  const way = (dot: Point[]) =>
    dot.reduce((sum, { x, y }, index) => {
      const from = outline[index] ?? { x, y };
      return sum + (from.x - x) ** 2 + (from.y - y) ** 2;
    }, 0);
  return dots.reduce((best, dot) => (way(dot) < way(best) ? dot : best));
}

function wordmarkShapes(): string {
  const { x, y, scale } = WORDMARK_MARK;
  // Moves a path of the mark to its place on the wordmark. With x 10, y 100 and scale 2, `M5 6H7`
  // becomes `M20 112H24`. It expects capital commands and coordinates without a sign, in pairs of
  // x and y except after H and V. Arcs do not fit, as their radii and flags would be moved like
  // points.
  const onWordmark = (path: string) =>
    path.replace(/([A-Z])([^A-Z]*)/g, (_all, command: string, numbers: string) => {
      const values = (numbers.match(/[\d.]+/g) ?? []).map(Number);
      const moved = values.map((value, index) => {
        const vertical = command === 'V' || (command !== 'H' && index % 2 === 1);
        return round((vertical ? y : x) + value * scale);
      });
      return `${command}${moved.join(' ')}`;
    });
  const shapes = [
    {
      path: onWordmark(MARK.arm),
      clip: [121.648, 109, 311, 221],
      rule: 'evenodd',
      light: '#1b2430',
      dark: '#fbfbfb',
    },
    {
      path: onWordmark(MARK.stem),
      clip: [287, 109, 564.898, 462],
      rule: 'evenodd',
      light: '#1ec9d2',
      dark: '#1ec9d2',
    },
    { path: lettering(0), rule: 'nonzero', light: '#1ec9d2', dark: '#1ec9d2' },
    { path: lettering(7), rule: 'nonzero', light: '#1ec9d2', dark: '#1ec9d2' },
  ];
  // `clip` holds left, top, right and bottom in that order; a shape without one gets `null`.
  const rows = shapes.map(
    ({ path, clip, rule, light, dark }) =>
      `  {\n    path: '${path}',\n    clip: ${clip ? `{ left: ${clip[0]}, top: ${clip[1]}, right: ${clip[2]}, bottom: ${clip[3]} }` : 'null'},\n    fillRule: '${rule}',\n    light: '${light}',\n    dark: '${dark}',\n  },\n`,
  );
  return `${HEADER}/** The wordmark's four shapes in drawing order, in a box of 1500 by 600. */\nexport const WORDMARK_SHAPES = [\n${rows.join('')}] as const;\n`;
}
