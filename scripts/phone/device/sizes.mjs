/** The phone's screen, with its width and height in points. */
export const SCREEN = { width: 393, height: 851, scale: 2.75, fontScale: 1, densityDpi: 440 };

/**
 * Nothing is laid out: this is the place of every view but those by which a list finds its rows. Most
 * round controls are as high on a phone, too; of another height they would be drawn twice.
 */
export const BOX = { x: 0, y: 0, width: 300, height: 44 };

const ROW = { width: 353, height: 96 };
/** Of rows that are far higher a phone draws fewer: their heights on its screen. */
const HIGH_ROWS = {
  EntryRow: 165,
  FlagFindingCard: 309,
  GradebookAssessment: 190,
  ReportClassCard: 226,
  StudentCard: 139,
};
const HEADER_HEIGHT = 280;

export function boxOf({ name, fiber }) {
  if (name === 'RCTScrollView') return { x: 0, y: 0, width: SCREEN.width, height: 700 };
  // A cell is the view that the list's own component draws.
  let around = fiber.return;
  while (around && typeof around.type !== 'string') {
    if (around.type?.name === 'CellRenderer') {
      const height = heightOf(fiber);
      const y = HEADER_HEIGHT + around.memoizedProps.index * height;
      return { ...ROW, x: 0, y, height };
    }
    around = around.return;
  }
  if (around?.type === 'RCTScrollView') return { x: 0, y: 0, width: SCREEN.width, height: 60_000 };
  return BOX;
}

function heightOf(cell) {
  for (let part = cell.child; part; part = part.child) {
    const name = part.type?.name ?? part.type?.type?.name;
    if (name in HIGH_ROWS) return HIGH_ROWS[name];
  }
  return ROW.height;
}
