import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { LinearGradient } from '@/platform/views/linearGradient';
import { withAlpha } from '@/presentation/colourText';
import { color } from '@/presentation/tokens/colours';
import { space, zIndex } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { SettledView } from './SettledPage';

/** A band pinned under the header, into which the page fades. */
export function HeaderAccessory({ children }: { children: ReactNode }) {
  const { tint } = usePresentation();
  const surface = tint(color.surfaceCard, 'background');
  return (
    <SettledView style={[styles.band, { backgroundColor: surface }]}>
      {children}
      <LinearGradient aria-hidden colors={[surface, withAlpha(surface, 0)]} style={styles.fade} />
    </SettledView>
  );
}

const styles = StyleSheet.create({
  band: { zIndex: zIndex.sticky, pointerEvents: 'box-none' },
  fade: {
    position: 'absolute',
    top: '100%',
    left: 0,
    right: 0,
    height: space[6],
    pointerEvents: 'none',
  },
});
