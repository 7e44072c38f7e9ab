import { StyleSheet, View } from 'react-native';
import { Icon } from '../Icon';
import { color } from '../tokens/colours';
import { borderWidth, radius, space } from '../tokens/sizes';
import { usePresentation } from '../usePresentation';

/** The mark of something that can be ticked. The row or card around it has the role and the state. */
export function CheckBox({ checked }: { checked: boolean }) {
  const { tint } = usePresentation();
  const edge = checked ? color.primary : tint(color.textSecondary);
  return (
    <View style={[styles.box, checked && styles.checked, { borderColor: edge }]}>
      {checked && (
        <Icon name="check" size="xs" strokeWidth={3} color={color.onPrimaryButton} preserveColors />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    alignItems: 'center',
    justifyContent: 'center',
    width: space[6],
    height: space[6],
    borderWidth: borderWidth.strong,
    borderRadius: radius.sm,
  },
  // The brand's colour is the same in both schemes.
  checked: { backgroundColor: color.primary },
});
