import { layout } from '@/presentation/tokens/sizes';
import { fontSize, leading } from '@/presentation/tokens/type';

/** The gap below the phone's status bar. */
export const TAB_HEADER_PADDING_TOP = 4;
export const TAB_HEADER_PADDING_BOTTOM = 12;

/** The least height of a tab header's row with a large title, at the phone's type size. */
export const tabHeaderRowHeight = (fontScale: number) =>
  Math.max(layout.touchTarget, Math.ceil(fontSize['2xl'] * leading.display * fontScale));

/** The height of a title with its subtitle at the standard size. */
export const TITLE_BLOCK_HEIGHT =
  Math.round(fontSize.xl * leading.tight) + Math.round(fontSize.sm * leading.normal);
