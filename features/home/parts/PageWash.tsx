import { StyleSheet } from 'react-native';
import { LinearGradient } from '@/platform/views/linearGradient';
import { color } from '@/presentation/tokens/colours';
import { usePresentation } from '@/presentation/usePresentation';

export const WASH_HEIGHT = 380;

/** The morning light behind the top of Home. */
export function PageWash() {
  const { gradient } = usePresentation();
  return (
    <LinearGradient
      colors={gradient([color.surfaceHomeWash, color.surfacePage])}
      locations={[0, 1]}
      style={styles.wash}
    />
  );
}

const styles = StyleSheet.create({ wash: { height: WASH_HEIGHT } });
