import type { Href } from 'expo-router';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { cardRow, hairline } from '@/presentation/cardParts';
import { Icon } from '@/presentation/Icon';
import { PressSurface } from '@/presentation/PressSurface';
import { SeenFirst } from '@/presentation/SeenFirst';
import { homeType } from '@/presentation/textStyles';
import { color, tones } from '@/presentation/tokens/colours';
import { radius, space } from '@/presentation/tokens/sizes';
import { unbroken } from '@/presentation/unbroken';
import { useIsLargeType } from '@/presentation/useIsLargeType';
import { usePresentation } from '@/presentation/usePresentation';
import { CardSurface } from '@/screenkit/cards/CardSurface';
import { Tag } from '@/screenkit/cards/Tag';
import { useRowsInReach } from '@/screenkit/page/useRowsInReach';
import { Skeleton } from '@/screenkit/skeletons/Skeleton';
import { SkeletonGroup } from '@/screenkit/skeletons/SkeletonGroup';
import type { AttentionItem } from '../overview/buildAttention';
import { HomeHeading } from './HomeHeading';
import { HomeLink } from './HomeMessage';

const FEW = 4;
/** How many show at once when all are asked for. */
const FIRST = 6;

type NeedsAttentionProps = {
  items: readonly AttentionItem[];
  /** The assessments are still being looked through. */
  loading: boolean;
  /** The records can't be read, so something may be missing. */
  hasFailed: boolean;
  onNavigate: (path: Href) => void;
};

/** What the teacher has left unfinished, the most pressing first. */
export function NeedsAttention({ items, loading, hasFailed, onNavigate }: NeedsAttentionProps) {
  const { format } = usePresentation();
  const [isExpanded, setExpanded] = useState(false);
  const { count, onLayout } = useRowsInReach(isExpanded ? items.length : FEW, FIRST);
  return (
    // More rows take the place of the button that asked for them.
    <SeenFirst shown={isExpanded}>
      <View style={styles.section} onLayout={onLayout}>
        <HomeHeading
          title="Needs Attention"
          link="At-Risk Monitoring"
          onLink={() => onNavigate('/reports/at-risk')}
        />
        {(items.length > 0 || !hasFailed) && (
          <CardSurface>
            {items.length === 0 && !loading && <NothingLeft />}
            {items.slice(0, count).map((item, index) => (
              <View key={item.key}>
                {index > 0 && <Rule />}
                <AttentionRow item={item} onNavigate={onNavigate} />
              </View>
            ))}
            {loading && <RowsToCome count={FEW - items.length} />}
          </CardSurface>
        )}
        {items.length > FEW && (
          <View style={styles.more}>
            <HomeLink
              label={isExpanded ? 'Show Less' : format('View All ({0})', [items.length])}
              onPress={() => setExpanded(!isExpanded)}
            />
          </View>
        )}
      </View>
    </SeenFirst>
  );
}

type AttentionRowProps = { item: AttentionItem; onNavigate: (path: Href) => void };

function AttentionRow({ item, onNavigate }: AttentionRowProps) {
  const { paint, text, format } = usePresentation();
  const { text: ink, bg } = tones[item.tone];
  const [title, detail] = [text(item.title), text(item.detail)];
  // The table has a place for the number: "{0} students".
  const [number] = /\d+/.exec(item.count) ?? [];
  const count = format(item.count.replace(/\d+/, '{0}'), [number]);
  const lines = useIsLargeType() ? 4 : 2;
  return (
    <PressSurface
      role="button"
      aria-label={[title, detail, count].join('. ')}
      onPress={() => onNavigate(item.href)}
      faceStyle={styles.row}
    >
      <View style={paint([styles.tile, { backgroundColor: bg }])}>
        <Icon name={item.icon} color={ink} />
      </View>
      <View style={styles.texts}>
        <Text numberOfLines={lines} style={paint(homeType.rowTitle)}>
          {unbroken(title)}
        </Text>
        <Text numberOfLines={lines} style={paint(homeType.body)}>
          {detail}
        </Text>
        {/* Beside the texts it would leave them half a line on a small phone. */}
        <Tag below label={count} tone={tones[item.tone]} />
      </View>
      <Icon name="forward" size="sm" color={color.textTertiary} />
    </PressSurface>
  );
}

/** Keeps the places of the assessments that may follow. */
function RowsToCome({ count }: { count: number }) {
  return (
    <SkeletonGroup label="Loading your saved overview">
      {Array.from({ length: Math.max(count, 0) }, (_, row) => row).map((row) => (
        <View key={row} style={styles.row}>
          <Skeleton width={space[10]} height={space[10]} radius={radius.lg} />
          <View style={[styles.texts, styles.toCome]}>
            <Skeleton width="70%" />
            <Skeleton width="50%" />
            <Skeleton width={space[20]} height={space[5]} radius={radius.pill} />
          </View>
        </View>
      ))}
    </SkeletonGroup>
  );
}

function NothingLeft() {
  const { paint, text } = usePresentation();
  return (
    <View style={styles.row}>
      <View style={paint([styles.tile, { backgroundColor: color.successBg }])}>
        <Icon name="check" color={color.successText} />
      </View>
      <View style={styles.texts}>
        <Text style={paint(homeType.rowTitle)}>{text('Nothing needs your attention')}</Text>
        <Text style={paint(homeType.body)}>
          {text(
            'No unfinished registers, unscored assessments or open student flags on this device.',
          )}
        </Text>
      </View>
    </View>
  );
}

function Rule() {
  const { paint } = usePresentation();
  return <View style={paint(styles.rule)} />;
}

const styles = StyleSheet.create({
  section: { gap: space[2] },
  row: cardRow,
  tile: {
    alignItems: 'center',
    justifyContent: 'center',
    width: space[10],
    height: space[10],
    borderRadius: radius.lg,
  },
  texts: { flex: 1, gap: space[0.5] },
  toCome: { gap: space[2] },
  rule: { ...hairline, marginHorizontal: space[4] },
  more: { alignItems: 'flex-end' },
});
