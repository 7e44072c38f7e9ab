import type { AppLanguage } from '@/localisation/devicePreferencesStore';
import { space } from '@/presentation/tokens/sizes';

type TabRoom = { language: AppLanguage; fontScale: number; width: number; tabs: number };

const LARGEST_FONT_SCALE = 1.3;
const LEAST_TAB_WIDTH = space[20];

/** Whether tabs of equal width have room for their labels. Filipino ones are too long for it. */
export function fitsInOneRow({ language, fontScale, width, tabs }: TabRoom): boolean {
  return language === 'en' && fontScale <= LARGEST_FONT_SCALE && width >= LEAST_TAB_WIDTH * tabs;
}
