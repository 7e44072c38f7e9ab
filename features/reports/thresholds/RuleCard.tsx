import { StyleSheet, Text, View } from 'react-native';
import type { ResolvedThreshold } from '@/domain/grading/riskThresholds';
import { hairlineAbove } from '@/presentation/cardParts';
import { Heading } from '@/presentation/Heading';
import { Icon } from '@/presentation/Icon';
import { PressSurface } from '@/presentation/PressSurface';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { layout, radius, space } from '@/presentation/tokens/sizes';
import { useIsLargeType } from '@/presentation/useIsLargeType';
import { usePresentation } from '@/presentation/usePresentation';
import { Card } from '@/screenkit/cards/Card';
import { IconTile } from '@/screenkit/cards/IconTile';
import { Tag } from '@/screenkit/cards/Tag';
import { type RULES, SOURCES } from './ruleTexts';

type RuleCardProps = {
  rule: (typeof RULES)[number];
  threshold: ResolvedThreshold;
  /** Open flags of the rule in the class. */
  flagged: number;
  onOpenFlags: () => void;
};

/** One rule of the nightly check: its number, where that comes from, and whom it has flagged. */
export function RuleCard({ rule, threshold, flagged, onOpenFlags }: RuleCardProps) {
  const { paint, text } = usePresentation();
  const isStacked = useIsLargeType();
  const { value } = threshold;
  const source = SOURCES[threshold.source];
  return (
    <Card style={styles.card}>
      <View style={styles.line}>
        <IconTile icon={rule.icon} />
        <Heading style={paint([homeType.rowTitle, styles.grow])}>{text(rule.title)}</Heading>
        <Text style={paint(homeType.figure)}>{rule.shown(value)}</Text>
      </View>
      <Text style={paint(homeType.body)}>{text(rule.meaning(value))}</Text>
      <View style={paint(styles.footer)}>
        <View style={[styles.source, isStacked && styles.wide]}>
          <Tag large label={source.badge} tone={source} />
          <Text style={paint(homeType.meta)}>{text(source.detail)}</Text>
        </View>
        {flagged > 0 ? (
          <FlaggedLink rule={text(rule.title)} count={flagged} onPress={onOpenFlags} />
        ) : (
          <Text style={paint(homeType.meta)}>{text('None flagged')}</Text>
        )}
      </View>
    </Card>
  );
}

type FlaggedLinkProps = { rule: string; count: number; onPress: () => void };

function FlaggedLink({ rule, count, onPress }: FlaggedLinkProps) {
  const { paint, format } = usePresentation();
  return (
    <PressSurface
      role="link"
      aria-label={format(
        count === 1 ? '{0} student flagged. Open At-Risk.' : '{0} students flagged. Open At-Risk.',
        [count],
      )}
      accessibilityHint={rule}
      onPress={onPress}
      radius={radius.md}
      containerStyle={styles.reach}
      faceStyle={styles.link}
    >
      <Text style={paint([homeType.link, { color: color.dangerText }])}>
        {format('{0} flagged', [count])}
      </Text>
      <Icon name="arrow-forward" size="sm" color={color.dangerText} />
    </PressSurface>
  );
}

const styles = StyleSheet.create({
  card: { gap: space[3] },
  line: { flexDirection: 'row', alignItems: 'center', gap: space[3] },
  grow: { flex: 1 },
  footer: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    gap: space[3],
    paddingTop: space[3],
    ...hairlineAbove,
  },
  source: { flex: 1, alignItems: 'flex-start', gap: space[1] },
  wide: { minWidth: '100%' },
  // The press area is larger than the text, which ends where the card's other texts end.
  reach: { marginRight: -space[2] },
  link: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space[1],
    minHeight: layout.touchTarget,
    paddingHorizontal: space[2],
  },
});
