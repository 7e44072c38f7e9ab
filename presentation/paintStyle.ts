import { type ColorRole, type ColorScheme, themeColor } from './colourSchemes';

const PAINTED_KEYS: readonly (readonly [key: string, role: ColorRole])[] = [
  ['color', 'foreground'],
  ['backgroundColor', 'background'],
  ['borderColor', 'border'],
  ['borderTopColor', 'border'],
  ['borderBottomColor', 'border'],
  ['borderLeftColor', 'border'],
  ['borderRightColor', 'border'],
  ['borderStartColor', 'border'],
  ['borderEndColor', 'border'],
  ['textDecorationColor', 'foreground'],
  ['tintColor', 'foreground'],
];

/**
 * Styles and what they became in the dark scheme. A painted style stands here for itself, since a
 * second mapping would spoil it: a white card turns dark, and dark surfaces turn white.
 */
const darkStyles = new WeakMap<object, object>();

/** A style written in the light scheme's colours, as the given scheme draws it. */
export function paintStyle<T>(style: T, scheme: ColorScheme): T {
  if (scheme === 'light' || typeof style !== 'object' || style === null) return style;
  if (isAnimated(style)) return style;

  const known = darkStyles.get(style);
  if (known) return known as T;
  const painted = Array.isArray(style)
    ? style.map((part) => paintStyle(part, scheme))
    : paintColours(style);
  darkStyles.set(style, painted);
  darkStyles.set(painted, painted);
  return painted as T;
}

function paintColours(style: object): object {
  const painted: Record<string, unknown> = { ...style };
  let changed = false;
  for (const [key, role] of PAINTED_KEYS) {
    const colour = painted[key];
    const dark = themeColor(colour, 'dark', role);
    if (dark === colour) continue;
    painted[key] = dark;
    changed = true;
  }
  return changed ? painted : style;
}

/** Styles and values that change on the interface thread: their colours are mapped beforehand. */
function isAnimated(style: object): boolean {
  return 'viewDescriptors' in style || '_isReanimatedSharedValue' in style;
}
