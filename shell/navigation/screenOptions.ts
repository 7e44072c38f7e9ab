import { color } from '@/presentation/tokens/colours';
import { usePresentation } from '@/presentation/usePresentation';

/**
 * The options of every stack: the screens bring their own headers and stand on the page's colour.
 */
export function useScreenOptions() {
  const { tint } = usePresentation();
  return {
    headerShown: false,
    contentStyle: { backgroundColor: tint(color.surfacePage, 'background') },
  };
}
