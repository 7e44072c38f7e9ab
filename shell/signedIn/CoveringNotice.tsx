import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { color } from '@/presentation/tokens/colours';
import { layout, space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';

/** A notice in the middle of a page of its own, in place of the screens. */
export function CoveringNotice({ children }: { children: ReactNode }) {
  const { paint } = usePresentation();
  const { top, bottom } = useSafeAreaInsets();
  return (
    <View style={[paint(styles.page), { paddingTop: top, paddingBottom: bottom }]}>
      <View style={styles.column}>{children}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: color.surfacePage,
  },
  column: { width: '100%', maxWidth: layout.toastMaxWidth, gap: space[5], padding: space[5] },
});
