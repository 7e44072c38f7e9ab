import { space } from '@/presentation/tokens/sizes';
import { REFRESH_MARK_SIZE } from './RefreshMark';

/** A page let go this far down refreshes. */
export const TRIGGER = space[12];
/** Where a page rests while it refreshes. */
export const HOLD = REFRESH_MARK_SIZE + 2 * space[1];
/** How far down a page can be pulled at the most. */
export const MAX = space[20];

/** Scrolled further than this, the page closes the gap above it. */
export const TUCK_OFFSET = space[2];

const START_DISTANCE = space[2];
const SIDEWAYS_LIMIT = space[3];

/** How far the page follows a finger: less and less. */
export function rubber(travel: number): number {
  'worklet';
  return travel <= 0 ? 0 : MAX * (1 - Math.exp(-travel / (1.2 * MAX)));
}

/** What a touch that began at the page's top is, by how far it has moved. */
export function judgeTouch(dx: number, dy: number): 'pull' | 'other' | 'undecided' {
  'worklet';
  if (dy > START_DISTANCE && dy > Math.abs(dx)) return 'pull';
  if (dy < -START_DISTANCE || Math.abs(dx) > SIDEWAYS_LIMIT) return 'other';
  return 'undecided';
}

/** Where the mark stands in the gap above the pulled page, from its place in the header. */
export function placeIndicator(pull: number) {
  'worklet';
  const distance = Math.max(0, pull);
  const reveal = Math.min(1, distance / HOLD);
  return {
    opacity: reveal ** 2 * (3 - 2 * reveal),
    translateY: Math.min(
      distance + space[2] * reveal,
      (distance + REFRESH_MARK_SIZE) / 2 + space[3],
    ),
  };
}
