import { color } from '@/presentation/tokens/colours';

/** The colours of the chips on notices and activities. */
export const CHIP_TONE = {
  danger: { bg: color.dangerBg, fg: color.dangerText },
  warning: { bg: color.warningBg, fg: color.warningText },
  info: { bg: color.infoBg, fg: color.infoText },
  brand: { bg: color.primarySubtle, fg: color.textBrand },
  success: { bg: color.successBg, fg: color.successText },
} as const;

export type ChipTone = keyof typeof CHIP_TONE;
