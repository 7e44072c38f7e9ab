import { useFontScale } from '@/platform/fontScale';

/** Whether texts are so large that two of them, or a text and its picture, don't fit side by side. */
export const useIsLargeType = () => useFontScale() > 1.3;
