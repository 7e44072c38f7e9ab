import { StyleSheet, Text, View } from 'react-native';
import { Icon, type IconName } from '@/presentation/Icon';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { radius, space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { Card } from '@/screenkit/cards/Card';

type ReportLinkProps = {
  icon: IconName;
  /** Shown as given. */
  title: string;
  /** In English. */
  detail: string;
  tone?: keyof typeof TONES;
  onPress: () => void;
};

/** A card that leads to where the figures come from. */
export function ReportLink({ icon, title, detail, tone = 'neutral', onPress }: ReportLinkProps) {
  const { paint, text } = usePresentation();
  const { background, ink } = TONES[tone];
  return (
    <Card accessibilityLabel={title} onPress={onPress} style={styles.card}>
      <View style={paint([styles.tile, { backgroundColor: background }])}>
        <Icon name={icon} color={ink} />
      </View>
      <View style={styles.texts}>
        <Text style={paint(homeType.rowTitle)}>{title}</Text>
        <Text style={paint(homeType.body)}>{text(detail)}</Text>
      </View>
      <Icon name="forward" size="sm" color={color.textSecondary} />
    </Card>
  );
}

const TONES = {
  neutral: { background: color.surfaceSunken, ink: color.textSecondary },
  warning: { background: color.warningBg, ink: color.warningText },
};

const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'center', gap: space[3] },
  tile: {
    width: space[10],
    height: space[10],
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.md,
  },
  texts: { flex: 1, gap: space[0.5] },
});
