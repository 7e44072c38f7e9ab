import type { CalendarView } from '@/domain/schedule/calendarPages';
import { withAlpha } from '@/presentation/colourText';
import { color } from '@/presentation/tokens/colours';
import { layout, space } from '@/presentation/tokens/sizes';
import { fontSize, leading } from '@/presentation/tokens/type';

/** The height of a row of days, with the gap above it. */
export const ROW = space[12];
export const ROW_GAP = space[1];
export const CHIP_HEIGHT = space[10];

/** What a day with classes lies on: a veil that stands out from a white card as from a dark one. */
export const CLASS_DAY = withAlpha(color.primary, 0.17);

/** What the line of weekday names keeps free above and below. */
export const WEEKDAY_INSET = space[3];

/** The type size from which on the title of a page may take two lines. */
const TWO_LINE_FONT_SCALE = 1.3;

export function calendarHeights(view: CalendarView, fontScale: number) {
  const titleLines = fontScale > TWO_LINE_FONT_SCALE ? 2 : 1;
  const titleHeight = Math.ceil(fontSize.base * leading.display * fontScale * titleLines);
  const heading = Math.max(layout.touchTarget, titleHeight + space[4]);
  const weekdays = Math.max(
    space[5],
    Math.ceil(fontSize.xs * leading.normal * fontScale) + space[1],
  );
  const rows = view === 'month' ? 6 : 1;
  return {
    heading,
    weekdays,
    calendar: heading + weekdays + 2 * WEEKDAY_INSET + rows * (ROW + ROW_GAP),
  };
}

/** The mark behind a day of a page that is this wide. */
export const chipWidth = (pageWidth: number) => Math.min(CHIP_HEIGHT, pageWidth / 7 - space[1]);
