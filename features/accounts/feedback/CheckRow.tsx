import { StyleSheet, Text } from 'react-native';
import { cardRow } from '@/presentation/cardParts';
import { CheckBox } from '@/presentation/choices/CheckBox';
import { PressSurface, ROW_PRESS_DELAY } from '@/presentation/PressSurface';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { usePresentation } from '@/presentation/usePresentation';

type CheckRowProps = {
  /** An English text, translated when it is drawn. */
  label: string;
  checked: boolean;
  onPress: () => void;
};

/** One of several things that can be ticked. */
export function CheckRow({ label, checked, onPress }: CheckRowProps) {
  const { paint, text } = usePresentation();
  return (
    <PressSurface
      role="checkbox"
      aria-checked={checked}
      aria-label={text(label)}
      tone="subtle"
      pressDelay={ROW_PRESS_DELAY}
      onPress={onPress}
      faceStyle={styles.row}
    >
      <CheckBox checked={checked} />
      <Text style={paint([homeType.detail, styles.label])}>{text(label)}</Text>
    </PressSurface>
  );
}

const styles = StyleSheet.create({
  row: cardRow,
  label: { flex: 1, color: color.textPrimary },
});
