import { StyleSheet } from 'react-native';
import { type ColorRole, type ColorScheme, themeColor } from './colourSchemes';
import { fittingLine } from './tokens/largeType';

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
 * Makes the function that draws styles written in the light scheme's colours and for the normal type
 * size. `typeScale` is the phone's, where large sizes grow less than small ones.
 */
export function makePaint(scheme: ColorScheme, typeScale: number) {
  /**
   * Styles and what they became. A painted style stands here for itself, since a second mapping would
   * spoil it: a white card turns dark, and dark surfaces turn white.
   */
  const known = new WeakMap<object, object>();

  return function paint<T>(style: T): T {
    const isPlain = scheme === 'light' && typeScale === 1;
    if (isPlain || typeof style !== 'object' || style === null || isAnimated(style)) return style;
    const before = known.get(style);
    if (before) return before as T;
    const painted = Array.isArray(style)
      ? style.map((part) => paint(part))
      : inSheet(style, fitLine(scheme === 'dark' ? paintColours(style) : style, typeScale));
    known.set(style, painted);
    known.set(painted, painted);
    return painted as T;
  };
}

/** Browsers would let a style outside any sheet win over those that come after it. */
const inSheet = (style: object, painted: object) =>
  painted === style ? style : StyleSheet.create({ painted }).painted;

function fitLine(style: { fontSize?: unknown; lineHeight?: unknown }, typeScale: number): object {
  const { fontSize, lineHeight } = style;
  if (typeof fontSize !== 'number' || typeof lineHeight !== 'number') return style;
  const fitting = fittingLine(fontSize, lineHeight, typeScale);
  return fitting === lineHeight ? style : { ...style, lineHeight: fitting };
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
