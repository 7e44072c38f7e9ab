import { StyleSheet, Text } from 'react-native';
import { field } from '../tokens/field';
import { fontRN, typeface } from '../tokens/type';
import { usePresentation } from '../usePresentation';
import { useFieldAppearance } from './fieldAppearance';

type FieldLabelProps = {
  /** An English text, translated when it is drawn. */
  label: string;
  optional?: boolean;
  disabled?: boolean;
  onPress?: () => void;
};

/** The caption above a field. Screen readers skip it, as the control below says the same. */
export function FieldLabel({
  label,
  optional = false,
  disabled = false,
  onPress,
}: FieldLabelProps) {
  const { paint, text } = usePresentation();
  const raised = useFieldAppearance() === 'raised';
  return (
    <Text
      aria-hidden
      suppressHighlighting
      onPress={disabled ? undefined : onPress}
      style={paint([styles.label, raised && styles.raised, disabled && styles.disabled])}
    >
      {text(label)}
      {optional && <Text style={paint(styles.optional)}>{text(' (Optional)')}</Text>}
    </Text>
  );
}

const styles = StyleSheet.create({
  label: {
    ...typeface('sansSemibold', 'sm', 'normal'),
    alignSelf: 'flex-start',
    marginBottom: field.labelGap,
    color: field.color.label,
  },
  raised: typeface('displayRegular', 'sm', 'display'),
  disabled: { color: field.color.textDisabled },
  optional: { fontFamily: fontRN.sansRegular, color: field.color.optional },
});
