/*
 * Finds the colour to draw in the dark scheme for a colour of the light one. Components keep
 * naming light colours, and `themeColor` swaps them at drawing time by value and role. The tables
 * of pairs are turned into one lookup map per role when the module loads, keyed by parsed parts so
 * that the notation does not matter. A colour without a pair is the same in both schemes. Press
 * feedback has a small table of its own, chosen by tone instead of by colour.
 */
import { type ColourParts, mixColours, parseColour, withAlpha } from './colourText';
import { color, palette, press, subjectTheme } from './tokens/colours';

export type ColorScheme = 'light' | 'dark';

/** What a colour is used for: text and icons, fills, or lines. */
export type ColorRole = 'foreground' | 'background' | 'border';

/** What a press shows on: the page's own lightness, dark or coloured fills, or rows and links. */
export type FeedbackTone = 'ink' | 'light' | 'subtle';

const { cyan, ink, green, amber, red, blue } = palette;
const { light: lightSubject, dark: darkSubject } = subjectTheme;

/**
 * Lays a share of a colour over the darkest ink and returns an opaque colour in rgb() notation.
 * For example, 30, 201, 210 at a share of 0.4 over 16, 22, 31 gives rgb(22, 94, 103): for red, 30
 * × 0.4 + 16 × 0.6 = 21.6, rounded to 22.
 */
const onNight = (colour: string, share: number) => mixColours(colour, ink[950], share);

/** The semantic colours of the dark scheme. */
export const darkColors: Record<keyof typeof color, string> = {
  ...color,
  primarySubtle: onNight(color.primary, 0.16),
  primaryBorder: cyan[700],
  surfacePage: ink[950],
  surfaceCard: ink[900],
  surfaceRaised: ink[900],
  surfaceSunken: ink[800],
  surfaceHover: ink[800],
  surfaceInverse: ink[50],
  surfaceInverseRaised: ink[100],
  surfacePrimaryTint: onNight(color.primary, 0.16),
  surfaceInputFocus: ink[800],
  surfaceHomeWash: onNight(color.primary, 0.12),
  surfaceTabHeader: ink[900],
  surfaceSecondaryButton: mixColours(color.primary, ink[900], 0.18),
  textPrimary: ink[50],
  textSecondary: ink[200],
  textDisabled: ink[500],
  textInverse: ink[950],
  textInverseSoft: ink[600],
  textBrand: cyan[300],
  textLink: cyan[300],
  textLinkHover: cyan[200],
  borderSubtle: ink[800],
  borderDefault: ink[800],
  borderStrong: ink[700],
  borderInput: ink[500],
  borderInverse: ink[300],
  borderFocus: cyan[300],
  successText: green[100],
  successBg: onNight(color.successFill, 0.18),
  successBorder: onNight(color.successFill, 0.4),
  warningText: amber[100],
  warningBg: onNight(color.warningFill, 0.18),
  warningBorder: onNight(color.warningFill, 0.4),
  dangerText: red[100],
  dangerBg: onNight(color.dangerFill, 0.18),
  dangerBorder: onNight(color.dangerFill, 0.4),
  infoText: blue[100],
  infoBg: onNight(color.infoFill, 0.18),
};

/**
 * The order within a pair matters: the first colour is parsed into the key, the second is handed
 * out exactly as written, in hex or in rgb().
 */
type Pairs = readonly (readonly [light: string, dark: string])[];

/*
 * A light colour often has several names (white is a card, a raised surface and a tab's header).
 * Within a role it has one dark counterpart, and these tables say which. Colours that stand in
 * none of them, as the brand's cyan, are the same in both schemes.
 */

const BACKGROUNDS: Pairs = [
  [color.surfaceCard, darkColors.surfaceCard],
  [color.surfacePage, darkColors.surfacePage],
  [color.surfaceSunken, darkColors.surfaceSunken],
  [ink[200], ink[700]],
  [color.surfaceInverseRaised, darkColors.surfaceInverseRaised],
  [color.surfaceInverse, darkColors.surfaceInverse],
  [color.surfaceInputFocus, darkColors.surfaceInputFocus],
  [color.surfaceHomeWash, darkColors.surfaceHomeWash],
  [color.surfaceSecondaryButton, darkColors.surfaceSecondaryButton],
  [color.successBg, darkColors.successBg],
  [color.warningBg, darkColors.warningBg],
  [color.dangerBg, darkColors.dangerBg],
  [lightSubject.academic.surface, darkSubject.academic.surface],
  [lightSubject.academic.deep, darkSubject.academic.deep],
  [lightSubject.science.surface, darkSubject.science.surface],
  [lightSubject.science.deep, darkSubject.science.deep],
  [lightSubject.arts.surface, darkSubject.arts.surface],
  [lightSubject.arts.deep, darkSubject.arts.deep],
  [lightSubject.technical.surface, darkSubject.technical.surface],
  [lightSubject.technical.deep, darkSubject.technical.deep],
  [lightSubject.academic.glow, darkSubject.academic.glow],
  [lightSubject.academic.chip, darkSubject.academic.chip],
  [cyan[200], onNight(cyan[500], 0.22)],
  [green[100], onNight(green[500], 0.22)],
  [amber[100], onNight(amber[500], 0.22)],
  [red[100], onNight(red[500], 0.22)],
  [blue[100], onNight(blue[500], 0.22)],
];

/**
 * Kept apart from the fills because one value can need opposite answers: white as a card turns
 * dark grey, while white as text turns nearly black to stand on fills that have become light.
 * Several light shades may share a counterpart, as cyan 600, 700 and 950 all become cyan 200.
 */
const FOREGROUNDS: Pairs = [
  [color.textPrimary, darkColors.textPrimary],
  [color.textSecondary, darkColors.textSecondary],
  [color.textDisabled, darkColors.textDisabled],
  [color.textInverse, darkColors.textInverse],
  [color.textBrand, darkColors.textBrand],
  [color.textLinkHover, darkColors.textLinkHover],
  [color.successText, darkColors.successText],
  [color.warningText, darkColors.warningText],
  [color.dangerText, darkColors.dangerText],
  [color.infoText, darkColors.infoText],
  [ink[900], darkColors.textPrimary],
  [ink[500], ink[300]],
  [lightSubject.technical.accent, darkSubject.technical.accent],
  [cyan[600], cyan[200]],
  [cyan[700], cyan[200]],
  [cyan[950], cyan[200]],
  [green[600], green[100]],
  [amber[600], amber[100]],
  [red[600], red[100]],
  [blue[600], blue[100]],
];

/**
 * White has no pair here, so a white line stays white in the dark. The palest steps of the ramps
 * become a 0.4 mix over the darkest ink, which keeps their hue without glaring.
 */
const BORDERS: Pairs = [
  [color.primaryBorder, darkColors.primaryBorder],
  [color.borderDefault, darkColors.borderDefault],
  [color.borderStrong, darkColors.borderStrong],
  [color.borderInput, darkColors.borderInput],
  [color.borderInverse, darkColors.borderInverse],
  [color.borderFocus, darkColors.borderFocus],
  [color.successBorder, darkColors.successBorder],
  [color.warningBorder, darkColors.warningBorder],
  [color.dangerBorder, darkColors.dangerBorder],
  [lightSubject.academic.edge, darkSubject.academic.edge],
  [lightSubject.science.edge, darkSubject.science.edge],
  [lightSubject.arts.edge, darkSubject.arts.edge],
  [lightSubject.technical.edge, darkSubject.technical.edge],
  [cyan[50], onNight(cyan[500], 0.4)],
  [cyan[100], onNight(cyan[500], 0.4)],
  [green[50], onNight(green[500], 0.4)],
  [amber[50], onNight(amber[500], 0.4)],
  [red[50], onNight(red[500], 0.4)],
  [blue[50], onNight(blue[500], 0.4)],
];

/** Two notations of one colour have the same key. */
const keyOf = (colour: ColourParts) => colour.join();

/**
 * Builds the map from a light colour's key to its dark text. '#ffffff', '#FFF' and 'rgb(255, 255,
 * 255)' all get the key '255,255,255,1'. If two pairs have the same key, the later one wins, so
 * the order of a table counts when light colours coincide.
 */
function lookUpTable(pairs: Pairs): ReadonlyMap<string, string> {
  return new Map(
    pairs.map(([light, dark]) => {
      const parts = parseColour(light);
      // Thrown while the module loads, so a mistyped light colour in a table stops the import
      // instead of silently missing its lookups.
      if (!parts) throw new RangeError(`Not a colour: ${light}`);
      return [keyOf(parts), dark];
    }),
  );
}

/**
 * Must stay below the tables and `keyOf`: they are constants, and the calls here read them at
 * once.
 */
const darkByRole: Record<ColorRole, ReadonlyMap<string, string>> = {
  background: lookUpTable(BACKGROUNDS),
  foreground: lookUpTable(FOREGROUNDS),
  border: lookUpTable(BORDERS),
};

/** The colour to draw in the scheme, for a colour of the light one. Other values stay as given. */
export function themeColor<T>(
  colour: T,
  scheme: ColorScheme,
  role: ColorRole = 'foreground',
): T | string {
  // Light is what callers already pass in, so nothing is parsed. A value that is not a string,
  // such as undefined, also goes back unchanged.
  if (scheme === 'light' || typeof colour !== 'string') return colour;
  // Names such as 'white' or 'transparent' and malformed hex parse to null and are returned as
  // given.
  const parts = parseColour(colour);
  if (!parts) return colour;

  // Opaque black does go on to the tables, where as text it becomes #f8f9fa. The early return
  // below is for black with an alpha under 1, fully transparent black included.
  const [r, g, b, alpha] = parts;
  // Shadows and scrims stay dark.
  if (alpha < 1 && r === 0 && g === 0 && b === 0) return colour;

  // The exact colour, alpha included, is tried first, so a translucent colour with a pair of its
  // own takes that one.
  const dark = darkByRole[role].get(keyOf(parts));
  if (dark !== undefined) return dark;
  if (alpha === 1) return colour;
  // A translucent colour without a pair borrows the one of its opaque form and keeps its own
  // alpha. As a background, 'rgba(255, 255, 255, 0.5)' finds white's #1b2430 and becomes 'rgba(27,
  // 36, 48, 0.5)'.
  const opaque = darkByRole[role].get(keyOf([r, g, b, 1]));
  return opaque === undefined ? colour : withAlpha(opaque, alpha);
}

/**
 * The tones 'ink' and 'light' swap between the schemes, because the surfaces they are meant for
 * swap their lightness. The dark 'subtle' is the overlay for dark surfaces with its opacity
 * replaced by 0.06, not multiplied by it.
 */
const FEEDBACK: Record<ColorScheme, Record<FeedbackTone, string>> = {
  light: { ink: press.onLight, light: press.onDark, subtle: press.onLightSubtle },
  dark: { ink: press.onDark, light: press.onLight, subtle: withAlpha(press.onDark, 0.06) },
};

/** The colour that a press lays over a surface. */
export function feedbackColor(tone: FeedbackTone, scheme: ColorScheme): string {
  return FEEDBACK[scheme][tone];
}
