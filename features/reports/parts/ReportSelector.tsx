/*
 * Draws a pressable row with an icon, a small label over the current value, and a select mark. It
 * holds no choice itself: the value comes in from the caller, and a press only runs onPress, so
 * the row changes when the caller passes a new value.
 */
import { StyleSheet, Text, View } from 'react-native';
import { cardRow, cardShadow } from '@/presentation/cardParts';
import { Icon, type IconName } from '@/presentation/Icon';
import { PressSurface } from '@/presentation/PressSurface';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { radius, space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';

type ReportSelectorProps = {
  icon: IconName;
  /** An English text, translated when it is drawn. */
  label: string;
  /** Shown as it is, without a translation. */
  value: string;
  disabled: boolean;
  onPress: () => void;
};

/** Shows what the reports are about, and opens the sheet to change it. */
export function ReportSelector({ icon, label, value, disabled, onPress }: ReportSelectorProps) {
  // The label is translated both for the screen and for the spoken name, which joins label and
  // value as in "Class Scope: All Classes".
  const { paint, text } = usePresentation();
  return (
    <PressSurface
      role="button"
      aria-label={`${text(label)}: ${value}`}
      tone="subtle"
      disabled={disabled}
      onPress={onPress}
      radius={radius.lg}
      containerStyle={cardShadow}
      faceStyle={styles.face}
    >
      <Icon name={icon} color={color.textSecondary} />
      <View style={styles.texts}>
        <Text style={paint(homeType.meta)}>{text(label)}</Text>
        <Text numberOfLines={2} style={paint(homeType.picker)}>
          {value}
        </Text>
      </View>
      <Icon name="select" size="sm" color={color.textSecondary} />
    </PressSurface>
  );
}

/**
 * cardRow is spread first, so the padding and background after it win over its own.
 */
const styles = StyleSheet.create({
  face: {
    ...cardRow,
    paddingVertical: space[2.5],
    backgroundColor: color.surfaceCard,
  },
  texts: { flex: 1 },
});
