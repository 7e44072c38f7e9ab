import { StyleSheet, Text, View } from 'react-native';
import { color } from '@/presentation/tokens/colours';
import { field } from '@/presentation/tokens/field';
import { space } from '@/presentation/tokens/sizes';
import { typeface } from '@/presentation/tokens/type';
import { usePresentation } from '@/presentation/usePresentation';

/** Stands between the password's form and the other way in. */
export function OrDivider() {
  const { paint, text } = usePresentation();
  return (
    <View style={styles.row}>
      <View style={paint(styles.rule)} />
      <Text style={paint(styles.word)}>{text('OR')}</Text>
      <View style={paint(styles.rule)} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: space[3], marginVertical: space[6] },
  rule: { flex: 1, height: StyleSheet.hairlineWidth, backgroundColor: field.color.border },
  word: { ...typeface('sansRegular', 'sm', 'normal'), color: color.textSecondary },
});
