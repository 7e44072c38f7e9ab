import { StyleSheet } from 'react-native';
import { LinearGradient } from '@/platform/views/linearGradient';
import { withAlpha } from '@/presentation/colourText';
import { color } from '@/presentation/tokens/colours';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';

/** Stands just below a pinned band, where the rows that scroll under it fade out. */
export function StickyFade() {
  const { tint } = usePresentation();
  const page = tint(color.surfacePage, 'background');
  return <LinearGradient aria-hidden colors={[page, withAlpha(page, 0)]} style={styles.fade} />;
}

const styles = StyleSheet.create({ fade: { height: space[4], pointerEvents: 'none' } });
