import { space } from '@/presentation/tokens/sizes';
import { fontSize, leading } from '@/presentation/tokens/type';

export type EmptyStatePlacement = 'inline' | 'compact' | 'screen';

/** The body under the title with the space around it, at the normal type size. */
const BODY_HEIGHT = 96;
export const PICTURE_GAP = { inline: space[5], compact: space[3], screen: space[5] };
export const SCREEN_PADDING = { top: space[6], bottom: space[10] };

type Estimate = { minHeight: number; pictureHeight: number; fontScale: number };

/** The room above content that fills a page, so that it stands in the middle of what is left. */
export function screenTopPadding({ minHeight, pictureHeight, fontScale }: Estimate): number {
  const picture = pictureHeight && pictureHeight + PICTURE_GAP.screen;
  const title = Math.round(fontSize.lg * leading.display * fontScale);
  const content = picture + title + BODY_HEIGHT * fontScale;
  const { top, bottom } = SCREEN_PADDING;
  return Math.max(top, top + (minHeight - top - bottom - content) / 2);
}
