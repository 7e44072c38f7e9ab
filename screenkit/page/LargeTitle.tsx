import { StyleSheet } from 'react-native';
import { Heading } from '@/presentation/Heading';
import { color } from '@/presentation/tokens/colours';
import { fontSize, tracking, typeface } from '@/presentation/tokens/type';
import { usePresentation } from '@/presentation/usePresentation';
import { useRestrainedType } from '@/presentation/useRestrainedType';

/** Titles are large already: grown any further, long Filipino words break apart. */
const MOST_GROWTH = 1.3;

/** A page's title, written large. */
export function LargeTitle({ children }: { children: string }) {
  const { paint } = usePresentation();
  const size = useRestrainedType(TITLE, MOST_GROWTH);
  return (
    <Heading aria-level={1} style={[paint(styles.title), size]}>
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
