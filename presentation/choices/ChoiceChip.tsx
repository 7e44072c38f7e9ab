/*
 * Draws one line of text as a selectable surface. The chip settles the wording, translated or left
 * as given, and passes the other choice props on to ChoiceSurface, which turns them into role,
 * state and press handling. The selected state also reaches the text here, as a bolder font.
 */
import { StyleSheet, Text } from 'react-native';
import { color } from '../tokens/colours';
import { radius, space } from '../tokens/sizes';
import { fontRN, fontSize } from '../tokens/type';
import { usePresentation } from '../usePresentation';
import { type ChoiceProps, ChoiceSurface } from './ChoiceSurface';

type ChoiceChipProps = ChoiceProps & {
  label: string;
  /** The label is the teacher's own and stays as it is. */
  nativeLabel?: boolean;
};

/** A short text to choose. */
export function ChoiceChip({
  label,
  nativeLabel = false,
  accessibilityLabel = label,
  ...choice
}: ChoiceChipProps) {
  const { paint, text } = usePresentation();
  // One rule for the drawn and the spoken words, so they cannot differ in language. In Filipino
  // 'Present' becomes 'Narito', but with `nativeLabel` it skips `text` and stays 'Present'.
  const say = (words: string) => (nativeLabel ? words : text(words));
  return (
    <ChoiceSurface
      {...choice}
      spokenLabel={say(accessibilityLabel)}
      radius={radius.md}
      faceStyle={styles.face}
    >
      <Text
        numberOfLines={1}
        style={paint([styles.label, choice.selected && styles.selectedLabel])}
      >
        {say(label)}
      </Text>
    </ChoiceSurface>
  );
}

const styles = StyleSheet.create({
  face: {
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: space[10],
    paddingHorizontal: space[3],
  },
  label: { fontFamily: fontRN.sansSemibold, fontSize: fontSize.sm, color: color.textPrimary },
  selectedLabel: { fontFamily: fontRN.sansBold },
});
