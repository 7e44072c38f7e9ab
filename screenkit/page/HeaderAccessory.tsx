import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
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
    <SettledView style={styles.band}>
      <View style={{ backgroundColor: surface }}>{children}</View>
      <LinearGradient aria-hidden colors={[surface, withAlpha(surface, 0)]} style={styles.fade} />
    </SettledView>
  );
}

const styles = StyleSheet.create({
  // The fade lies over the page but within the band, beyond which a phone would cut it off.
  band: { zIndex: zIndex.sticky, marginBottom: -space[6], pointerEvents: 'box-none' },
  fade: { height: space[6], pointerEvents: 'none' },
});
