import { StyleSheet } from 'react-native';
import { useFontScale } from '@/platform/fontScale';
import { useWindowSize } from '@/platform/window';
import { Heading } from '@/presentation/Heading';
import { color } from '@/presentation/tokens/colours';
import { fontSize, tracking, typeface } from '@/presentation/tokens/type';
import { usePresentation } from '@/presentation/usePresentation';

/**
 * Titles are large already: grown any further than this part of the window's width, long Filipino
 * words break apart.
 */
const MOST_GROWTH = 1.3 / 360;

/** A page's title, written large. */
export function LargeTitle({ children }: { children: string }) {
  const { paint } = usePresentation();
  const restraint = Math.min(1, (MOST_GROWTH * useWindowSize().width) / useFontScale());
  return (
    <Heading
      aria-level={1}
      style={[
        paint(styles.title),
        { fontSize: TITLE.fontSize * restraint, lineHeight: TITLE.lineHeight * restraint },
      ]}
    >
      {children}
    </Heading>
  );
}

const TITLE = typeface('displayBold', '2xl', 'display');

const styles = StyleSheet.create({
  title: {
    ...TITLE,
    letterSpacing: fontSize['2xl'] * tracking.tight,
    color: color.textPrimary,
  },
});
