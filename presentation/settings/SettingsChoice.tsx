import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Radio } from '../choices/Radio';
import { Icon, type IconName } from '../Icon';
import { NamedGroup } from '../NamedGroup';
import { PressSurface } from '../PressSurface';
import { color } from '../tokens/colours';
import { borderWidth, radius, space } from '../tokens/sizes';
import { fontRN } from '../tokens/type';
import { usePresentation } from '../usePresentation';
import { SettingsIconTile } from './SettingsIconTile';
import { rowStyles } from './settingsStyles';

type SettingsChoiceProps = {
  label: string;
  description?: string;
  selected: boolean;
  onPress: () => void;
  icon?: IconName;
  disabled?: boolean;
  /** The label stays as it is, as a language's own name does. */
  nativeLabel?: boolean;
  /** Rows stand in a `SettingsRows` card, cards in `SettingsChoiceCards`. */
  variant?: 'row' | 'card';
};

/** One option of a single choice. */
export function SettingsChoice({
  label,
  description,
  selected,
  onPress,
  icon,
  disabled = false,
  nativeLabel = false,
  variant = 'row',
}: SettingsChoiceProps) {
  const { paint, text } = usePresentation();
  const name = nativeLabel ? label : text(label);
  const isCard = variant === 'card';

  return (
    <PressSurface
      role="radio"
      aria-label={description ? `${name}. ${text(description)}` : name}
      aria-checked={selected}
      aria-selected={selected}
      tone="subtle"
      disabled={disabled}
      onPress={onPress}
      radius={isCard ? radius.xl : 0}
      faceStyle={[rowStyles.row, isCard && styles.card, selected && styles.selected]}
    >
      {icon && (
        <SettingsIconTile style={selected && styles.selectedTile}>
          <Icon name={icon} color={selected ? color.onPrimary : color.textSecondary} />
        </SettingsIconTile>
      )}
      <View style={rowStyles.texts}>
        <Text style={paint([rowStyles.label, selected && styles.selectedLabel])}>{name}</Text>
        {description ? <Text style={paint(rowStyles.description)}>{text(description)}</Text> : null}
      </View>
      <Radio selected={selected} />
      {isCard && selected && <View style={styles.outline} />}
    </PressSurface>
  );
}

/** A column of choices in their card form. */
export function SettingsChoiceCards({ label, children }: { label: string; children: ReactNode }) {
  const { text } = usePresentation();
  return (
    <NamedGroup label={text(label)} style={styles.cards}>
      {children}
    </NamedGroup>
  );
}

const styles = StyleSheet.create({
  card: { backgroundColor: color.surfacePage },
  selected: { backgroundColor: color.primarySubtle },
  selectedTile: { backgroundColor: color.primary },
  selectedLabel: { fontFamily: fontRN.sansBold },
  // Over the content, so that choosing a card moves nothing in it.
  outline: {
    ...StyleSheet.absoluteFill,
    borderWidth: borderWidth.strong,
    borderRadius: radius.xl,
    borderColor: color.primary,
    pointerEvents: 'none',
  },
  cards: { gap: space[3] },
});
