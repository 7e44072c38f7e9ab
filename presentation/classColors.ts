/*
 * Gives the design's colours to browser style sheets as custom properties for the current scheme.
 * A flat table of names and light colours is expanded into three variables per name, one for each
 * role a colour can play. The result is built once per scheme, kept in a module-wide map and
 * handed to the root view as a style. On a platform without style variables that style is empty.
 */
import type { ViewStyle } from 'react-native';
import { hasStyleVariables } from '@/platform/styleVariables';
import { useAppAppearance } from './appearance';
import { type ColorScheme, themeColor } from './colourSchemes';
import { attendance, banner, color, palette, risk } from './tokens/colours';

const { cyan, ink, green, amber, red, blue } = palette;

type Named = Record<string, string>;

/**
 * Flattens a group of colours into prefixed names: the prefix 'sync' with the key 'synced' gives
 * 'sync-synced'. The keys of the group therefore become part of the variable names, and renaming
 * one breaks the style sheets that use it.
 */
const named = (prefix: string, colours: Record<string | number, string>): Named =>
  Object.fromEntries(Object.entries(colours).map(([name, value]) => [`${prefix}-${name}`, value]));

/** The colours by the names that style sheets of the browser know, as in `--elom-bg-surface-card`. */
export const classColors: Readonly<Named> = {
  white: palette.white,
  black: palette.black,
  ...named('cyan', cyan),
  ...named('ink', ink),
  ...named('green', green),
  ...named('amber', amber),
  ...named('red', red),
  ...named('blue', blue),

  primary: color.primary,
  'primary-hover': color.primaryHover,
  'primary-active': color.primaryActive,
  'primary-subtle': color.primarySubtle,
  'primary-border': color.primaryBorder,
  'primary-fg': color.onPrimary,
  'primary-button-fg': color.onPrimaryButton,

  'surface-page': color.surfacePage,
  'surface-card': color.surfaceCard,
  'surface-sunken': color.surfaceSunken,
  'surface-hover': color.surfaceHover,
  'surface-inverse': color.surfaceInverse,
  'surface-inverse-raised': color.surfaceInverseRaised,
  'surface-tint': color.surfacePrimaryTint,
  'surface-input-focus': color.surfaceInputFocus,
  'surface-secondary-button': color.surfaceSecondaryButton,

  ...named('banner', banner),

  content: color.textPrimary,
  'content-secondary': color.textSecondary,
  'content-tertiary': color.textTertiary,
  'content-disabled': color.textDisabled,
  'content-inverse': color.textInverse,
  'content-brand': color.textBrand,
  'content-link': color.textLink,
  'content-banner': color.onBanner,

  'line-subtle': color.borderSubtle,
  line: color.borderDefault,
  'line-strong': color.borderStrong,
  'line-inverse': color.borderInverse,
  'line-focus': color.borderFocus,

  ...named('attend-present', attendance.present),
  ...named('attend-late', attendance.late),
  ...named('attend-absent', attendance.absent),
  ...named('attend-excused', attendance.excused),
  ...named('risk-warning', risk.warning),
  ...named('risk-critical', risk.critical),

  ...named('sync', { synced: green[600], offline: ink[400], live: cyan[700], error: red[600] }),
  ...named('queue', {
    pending: ink[400],
    sending: cyan[500],
    sent: green[600],
    failed: red[600],
    cancelled: ink[300],
  }),
};

/** Texts on the brand's colour and on banners, which stay white or dark in both schemes. */
const FIXED_TEXTS = ['primary-fg', 'primary-button-fg', 'content-banner'];

/**
 * A name needs three variables because the dark counterpart depends on the role: white turns into
 * #1b2430 as a fill and #10161f as text, but stays white as a line. In the light scheme all three
 * carry the same value. Texts listed in FIXED_TEXTS skip the lookup for `fg` only, and their `bg`
 * and `edge` variables still follow the scheme.
 */
function variablesOf(scheme: ColorScheme): Named {
  return Object.fromEntries(
    Object.entries(classColors).flatMap(([name, value]) => [
      [`--elom-bg-${name}`, themeColor(value, scheme, 'background')],
      [`--elom-fg-${name}`, FIXED_TEXTS.includes(name) ? value : themeColor(value, scheme)],
      [`--elom-edge-${name}`, themeColor(value, scheme, 'border')],
    ]),
  );
}

/**
 * Holds at most one style per scheme. Later calls get the same object back, so its identity is
 * stable between renders and nobody may change it.
 */
const known = new Map<ColorScheme, ViewStyle>();

/** Worked out when it is first needed: each of the hundreds of colours is looked up for the scheme. */
function themeVariables(scheme: ColorScheme): ViewStyle {
  // The empty style is stored too. As `{}` is not nullish, it counts as found the next time.
  const variables = known.get(scheme) ?? (hasStyleVariables ? variablesOf(scheme) : {});
  known.set(scheme, variables);
  return variables;
}

/** A style for the root view, from which style sheets of the browser take the scheme's colours. */
export function useThemeVariables(): ViewStyle {
  // Reads the scheme through the appearance hook, so this must be called under the rules of hooks.
  return themeVariables(useAppAppearance().scheme);
}
