import { StyleSheet, View } from 'react-native';
import { color } from '../tokens/colours';
import { borderWidth, radius, space } from '../tokens/sizes';
import { usePresentation } from '../usePresentation';

/** The mark of a choice. The row or card around it has the role and the state. */
export function Radio({ selected }: { selected: boolean }) {
  const { tint } = usePresentation();
  return (
    <View
      style={[styles.ring, { borderColor: selected ? color.primary : tint(color.textSecondary) }]}
    >
      {selected && <View style={styles.dot} />}
    </View>
  );
}

const styles = StyleSheet.create({
  ring: {
    alignItems: 'center',
    justifyContent: 'center',
    width: space[6],
    height: space[6],
    borderWidth: borderWidth.strong,
    borderRadius: radius.pill,
  },
  // The brand's colour is the same in both schemes.
  dot: {
    width: space[3],
    height: space[3],
    borderRadius: radius.pill,
    backgroundColor: color.primary,
  },
});
