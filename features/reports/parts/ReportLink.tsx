/*
 * Draws one pressable card in a row: an icon tile in the chosen tone, a title above a detail, and
 * a forward arrow. Where it leads is up to the caller, since a press just runs onPress.
 */
import { StyleSheet, Text, View } from 'react-native';
import { Icon, type IconName } from '@/presentation/Icon';
import { homeType } from '@/presentation/textStyles';
import { color, tones } from '@/presentation/tokens/colours';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { Card } from '@/screenkit/cards/Card';
import { IconTile } from '@/screenkit/cards/IconTile';

type ReportLinkProps = {
  icon: IconName;
  /** Shown as it is, without a translation. */
  title: string;
  /** An English text, translated when it is drawn. */
  detail: string;
  /**
   * Names an entry of tones, such as "warning"; "quiet" is used when the caller gives none.
   */
  tone?: keyof typeof tones;
  onPress: () => void;
};

/** A card that leads to where the figures come from. */
export function ReportLink({ icon, title, detail, tone = 'quiet', onPress }: ReportLinkProps) {
  // Only the detail goes through text, so a caller must hand over a title that is already
  // translated or formatted.
  const { paint, text } = usePresentation();
  return (
    <Card accessibilityLabel={title} onPress={onPress} style={styles.card}>
      <IconTile icon={icon} tone={tones[tone]} />
      <View style={styles.texts}>
        <Text style={paint(homeType.rowTitle)}>{title}</Text>
        <Text style={paint(homeType.body)}>{text(detail)}</Text>
      </View>
      <Icon name="forward" size="sm" color={color.textSecondary} />
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'center', gap: space[3] },
  texts: { flex: 1, gap: space[0.5] },
});
