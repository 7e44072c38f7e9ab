/*
 * Pins down how light colours turn into dark ones, role by role, and checks that the results can
 * be read. The first table gives exact outputs, including notations and values that have to pass
 * through untouched. The second measures the contrast of text on its fill in both schemes, using
 * the two helpers at the end. The last test fixes the colours of a press.
 */
import { type ColorRole, feedbackColor, themeColor } from './colourSchemes';
import { parseColour } from './colourText';
import { color, palette } from './tokens/colours';
import { field } from './tokens/field';

// Each row has a name, the light colour, its role and the expected dark colour. White appears
// under three roles with three results. '#12345' has five digits, which is no hex notation, so it
// comes back as it went in.
test.each<[string, string, ColorRole, string]>([
  ['a card', '#ffffff', 'background', '#1b2430'],
  ['the same card in short hex', '#FFF', 'background', '#1b2430'],
  ['the same card in rgb notation', 'rgb(255, 255, 255)', 'background', '#1b2430'],
  ['white text', '#ffffff', 'foreground', '#10161f'],
  ['a white line', '#ffffff', 'border', '#ffffff'],
  ['black text', '#000000', 'foreground', '#f8f9fa'],
  ['a black fill', '#000000', 'background', '#000000'],
  ['a filled warning', color.warningFill, 'background', '#ca7907'],
  ['a warning as text', color.warningFill, 'foreground', '#f6d5a3'],
  ['a tint shared with subjects', color.primarySubtle, 'background', '#0d2a2d'],
  ['a pale ramp colour as a line', palette.cyan[100], 'border', 'rgb(22, 94, 103)'],
  ['the brand', color.primary, 'background', '#1ec9d2'],
  ['translucent white', 'rgba(255, 255, 255, 0.5)', 'background', 'rgba(27, 36, 48, 0.5)'],
  ['a page fading out', '#f8f9fa00', 'background', 'rgba(16, 22, 31, 0)'],
  ['a shadow', 'rgba(0, 0, 0, 0.4)', 'foreground', 'rgba(0, 0, 0, 0.4)'],
  ['a colour by name', 'white', 'background', 'white'],
  ['no colour', 'transparent', 'background', 'transparent'],
  ['a malformed colour', '#12345', 'background', '#12345'],
])('in the dark, %s', (_case, light, role, dark) => {
  expect(themeColor(light, 'dark', role)).toBe(dark);
  // The light scheme returns the very text it was given: '#FFF' is not rewritten as '#ffffff'.
  expect(themeColor(light, 'light', role)).toBe(light);
});

// Pairs a text with the fill it stands on. Both are light colours, and the test body converts them
// with their own roles.
test.each([
  ['primary text on a card', color.textPrimary, color.surfaceCard],
  ['secondary text on the page', color.textSecondary, color.surfacePage],
  ['secondary text on a sunken fill', color.textSecondary, color.surfaceSunken],
  ['a link on a card', color.textLink, color.surfaceCard],
  ['brand text on its tint', color.textBrand, color.surfacePrimaryTint],
  ['an example in a locked field', field.color.placeholder, field.color.fillDisabled],
  ['good news', color.successText, color.successBg],
  ['a warning', color.warningText, color.warningBg],
  ['an error', color.dangerText, color.dangerBg],
  ['a note', color.infoText, color.infoBg],
])('%s is readable in both schemes', (_case, text, fill) => {
  for (const scheme of ['light', 'dark'] as const) {
    // The text uses the default role, 'foreground'. The fill must name its role, or it would be
    // looked up as a text colour.
    const ratio = contrast(themeColor(text, scheme), themeColor(fill, scheme, 'background'));
    // 4.5 is the WCAG minimum for normal text at level AA. The check is strict, so exactly 4.5
    // fails.
    expect(ratio).toBeGreaterThan(4.5);
  }
});

test('a ripple is dark on light surfaces and light on dark ones', () => {
  const tones = ['ink', 'light', 'subtle'] as const;
  expect(tones.map((tone) => feedbackColor(tone, 'light'))).toEqual([
    'rgba(27,36,48,0.10)',
    'rgba(255,255,255,0.18)',
    'rgba(27,36,48,0.06)',
  ]);
  // 'ink' and 'light' trade places in the dark. The last value has spaces after its commas because
  // `withAlpha` writes it anew.
  expect(tones.map((tone) => feedbackColor(tone, 'dark'))).toEqual([
    'rgba(255,255,255,0.18)',
    'rgba(27,36,48,0.10)',
    'rgba(255, 255, 255, 0.06)',
  ]);
});

/**
 * The contrast ratio of WCAG. Sorting puts the lighter colour on top, so the order of the
 * arguments does not matter and the ratio is at least 1. Black on white gives 1.05 / 0.05 = 21.
 */
function contrast(one: string, other: string): number {
  const [light, dark] = [luminance(one), luminance(other)].sort((a, b) => b - a) as [
    number,
    number,
  ];
  return (light + 0.05) / (dark + 0.05);
}

/**
 * Relative luminance, from 0 for black to 1 for white. Each channel is scaled to 0–1 and freed of
 * the sRGB curve before the weighted sum, whose weights add up to 1. Alpha has no part in the
 * result.
 */
function luminance(colour: string): number {
  const [red, green, blue] = (parseColour(colour) ?? [0, 0, 0]).map((byte) => {
    const part = byte / 255;
    return part <= 0.04045 ? part / 12.92 : ((part + 0.055) / 1.055) ** 2.4;
  }) as [number, number, number];
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue;
}
