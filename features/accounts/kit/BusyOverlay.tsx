import { StyleSheet, View } from 'react-native';
import { zIndex } from '@/presentation/tokens/sizes';

/** Takes every touch of the screen while an action runs. */
export function BusyOverlay({ busy }: { busy: boolean }) {
  if (!busy) return null;
  return <View aria-hidden style={styles.cover} onStartShouldSetResponder={() => true} />;
}

const styles = StyleSheet.create({
  cover: { ...StyleSheet.absoluteFill, zIndex: zIndex.overlay },
});
