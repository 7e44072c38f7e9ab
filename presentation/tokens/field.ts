import { color, palette } from './colours';
import { borderWidth, radius } from './sizes';

/** Sizes and colours of everything that looks like a text field. */
export const field = {
  height: 54,
  radius: radius.xl,
  borderWidth: borderWidth.strong,
  ringWidth: 3,
  paddingX: 16,
  labelGap: 8,
  messageGap: 6,
  textSize: 16,
  labelSize: 14,
  messageSize: 14,
  color: {
    fill: palette.ink[25],
    border: '#D5DFE4',
    borderFocus: palette.cyan[500],
    ring: color.surfaceHomeWash,
    borderError: color.borderDanger,
    ringError: palette.red[50],
    fillDisabled: palette.ink[100],
    borderDisabled: palette.ink[100],
    fillReadOnly: palette.ink[50],
    borderReadOnly: palette.ink[100],
    text: color.textPrimary,
    textDisabled: color.textSecondary,
    placeholder: palette.ink[500],
    label: color.textPrimary,
    optional: color.textSecondary,
  },
} as const;
