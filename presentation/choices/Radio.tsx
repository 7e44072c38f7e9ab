import { StyleSheet, View } from 'react-native';
import { color } from '../tokens/colours';
import { borderWidth, radius, space } from '../tokens/sizes';
import { usePresentation } from '../usePresentation';

type RadioProps = {
  selected: boolean;
  /** A light colour. By default the ring takes the dot's once it is selected. */
  ringColor?: string;
};

/** The mark of a choice. The row or card around it has the role and the state. */
export function Radio({
  selected,
  ringColor = selected ? color.primary : color.textSecondary,
}: RadioProps) {
  const { tint } = usePresentation();
  return (
    <View style={[styles.ring, { borderColor: tint(ringColor) }]}>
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
