import { useFontScale } from '@/platform/fontScale';
import { useWindowSize } from '@/platform/window';

export type TypeSize = { fontSize: number; lineHeight: number };

/** The width of a small phone, in points. */
const SMALL_WINDOW = 360;

/**
 * The size for a text with little room, which the phone's type size enlarges at most this many times
 * on a small phone, and further on wider ones.
 */
export function useRestrainedType(
  { fontSize, lineHeight }: TypeSize,
  mostGrowth: number,
): TypeSize {
  const most = (mostGrowth * useWindowSize().width) / SMALL_WINDOW;
  const restraint = Math.min(1, most / useFontScale());
  return { fontSize: fontSize * restraint, lineHeight: lineHeight * restraint };
}
