/*
 * Draws one option of the dropdown as a pressable row with its texts and a radio mark. The row
 * keeps no state: the dropdown says whether it is selected, which shape it has and what a press
 * does. The surface carries the role, the checked state and the spoken label, while the mark is
 * only drawn.
 */
import { StyleSheet, Text, View } from 'react-native';
import { cardRow, rowTexts } from '../cardParts';
import { Radio } from '../choices/Radio';
import { PressSurface } from '../PressSurface';
import { color, palette } from '../tokens/colours';
import { layout, radius, space } from '../tokens/sizes';
import { typeface } from '../tokens/type';
import { unbroken } from '../unbroken';
import { usePresentation } from '../usePresentation';

export type DropdownOption = {
  /**
   * Handed to `onChange` and also used as the React key of the row, so it must be unique within a
   * list.
   */
  value: string;
  /** An English text, translated when it is drawn. */
  label: string;
  /** A second line, as given. */
  hint?: string;
  /** The label is the teacher's own and stays as it is. */
  nativeLabel?: boolean;
};

type DropdownRowProps = {
  option: DropdownOption;
  /**
   * Set on at most one row when the options are distinct objects, as the dropdown marks only its
   * first match.
   */
  selected: boolean;
  /** Rows are pills unless one of them has two lines. */
  pill: boolean;
  onPress: () => void;
};

export function DropdownRow({ option, selected, pill, onPress }: DropdownRowProps) {
  const { paint, text } = usePresentation();
  // An empty hint counts as none: no second line is drawn and the label is spoken alone.
  const { hint } = option;
  // Worked out once for the drawn and the spoken label. With a hint the spoken one joins both, as
  // in 'Own scale. Set by hand'.
  const label = option.nativeLabel ? option.label : text(option.label);
  return (
    <PressSurface
      role="radio"
      aria-checked={selected}
      aria-selected={selected}
      aria-label={hint ? `${label}. ${hint}` : label}
      onPress={onPress}
      radius={pill ? layout.touchTarget / 2 : radius.lg}
      faceStyle={styles.row}
    >
      <View style={rowTexts}>
        <Text style={paint(styles.label)}>{label}</Text>
        {hint ? <Text style={paint(styles.hint)}>{unbroken(hint)}</Text> : null}
      </View>
      <Radio selected={selected} ringColor={color.textPrimary} />
    </PressSurface>
  );
}

/**
 * The shared row style is spread first, so the padding and background given here win over it.
 */
const styles = StyleSheet.create({
  row: {
    ...cardRow,
    paddingVertical: space[2.5],
    backgroundColor: palette.ink[50],
  },
  label: { ...typeface('sansRegular', 'base', 'snug'), color: color.textPrimary },
  hint: { ...typeface('sansRegular', 'sm', 'normal'), color: color.textSecondary },
});
