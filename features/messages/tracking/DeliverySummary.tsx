/*
 * Shows the number of messages as a headline, a proportional bar and three tiles. The counts come
 * in as props and nothing is computed from the records here. One list of parts feeds both the bar
 * and the tiles, so their order and colours agree. While verified is false, the numbers turn into
 * dashes and the bar stays empty, whatever the count props hold.
 */
import { StyleSheet, Text, View } from 'react-native';
import { useFontScale } from '@/platform/fontScale';
import { Figure } from '@/presentation/Figure';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { radius, space } from '@/presentation/tokens/sizes';
import { typeface } from '@/presentation/tokens/type';
import { usePresentation } from '@/presentation/usePresentation';
import { Card } from '@/screenkit/cards/Card';
import { SkeletonSlot } from '@/screenkit/skeletons/SkeletonSlot';
import { deliveryTone } from './deliveryLooks';

type DeliverySummaryProps = {
  /** The counts are what the server says now. */
  verified: boolean;
  /**
   * May be more than the three counts below put together. DeliveryTracking passes the number of
   * all loaded records, and a cancelled one is in no part: 6 sent, 2 in progress, 1 failed and 1
   * cancelled give a total of 10.
   */
  total: number;
  sent: number;
  inProgress: number;
  failed: number;
  /** When the counts were read. Translated. */
  updated: string | null;
  /** There may be more messages, older than these. */
  capped: boolean;
};

/** How many messages there are, and what became of them. */
export function DeliverySummary(props: DeliverySummaryProps) {
  const { verified, total, sent, inProgress, failed, updated, capped } = props;
  const { paint, text, format, tint } = usePresentation();
  // The tile's starting width follows the font scale: 84 at scale 1, 126 at 1.5. When three no
  // longer fit, the row wraps, and flexGrow lets the tiles fill the width of their row.
  const flexBasis = TILE_WIDTH * useFontScale();
  // Only the colours of each look are used, as the labels here are their own. 'pending' stands for
  // all that is in progress, so messages being sent share the queued colours in this card.
  const parts = [
    { label: 'Sent', count: sent, look: deliveryTone('sent') },
    { label: 'In Progress', count: inProgress, look: deliveryTone('pending') },
    { label: 'Failed', count: failed, look: deliveryTone('failed') },
  ];
  // Each count is the flex of its bar segment, so 6, 3 and 1 take about 60, 30 and 10 percent of
  // the width. Zero counts are left out because an empty segment would still add a gap. The
  // Figure's label says the same in words.
  return (
    <Card style={styles.card}>
      <View style={styles.top}>
        <View style={styles.total}>
          <Text style={paint(homeType.meta)}>{text('Delivery Summary')}</Text>
          <SkeletonSlot inline minWidth={space[16]}>
            <Text style={paint(homeType.stat)}>
              {verified ? format(total === 1 ? '{0} message' : '{0} messages', [total]) : '—'}
            </Text>
          </SkeletonSlot>
        </View>
        {updated && <Text style={paint(homeType.meta)}>{updated}</Text>}
      </View>
      <Figure
        label={
          verified
            ? format('{0} sent, {1} in progress, {2} failed', [sent, inProgress, failed])
            : text('Delivery counts unavailable')
        }
        style={paint(styles.bar)}
      >
        {verified &&
          parts
            .filter(({ count }) => count > 0)
            .map(({ label, count, look }) => (
              <View key={label} style={{ flex: count, backgroundColor: tint(look.text) }} />
            ))}
      </Figure>
      <View style={styles.tiles}>
        {parts.map(({ label, count, look }) => (
          <View
            key={label}
            style={[paint([styles.tile, { backgroundColor: look.bg }]), { flexBasis }]}
          >
            <SkeletonSlot inline minWidth={space[6]}>
              <Text style={paint([homeType.stat, { color: look.text }])}>
                {verified ? count : '—'}
              </Text>
            </SkeletonSlot>
            <Text style={paint([styles.label, { color: look.text }])}>{text(label)}</Text>
          </View>
        ))}
      </View>
      {capped && (
        <Text style={paint(homeType.meta)}>
          {format('Showing the latest {0} messages.', [total])}
        </Text>
      )}
    </Card>
  );
}

/** Three stand in a row on a small phone; large type needs a second one. */
const TILE_WIDTH = 84;

const styles = StyleSheet.create({
  card: { gap: space[3] },
  top: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    columnGap: space[3],
  },
  total: { flexShrink: 1, gap: space[0.5] },
  bar: {
    flexDirection: 'row',
    gap: 1,
    height: space[2.5],
    overflow: 'hidden',
    borderRadius: radius.pill,
    backgroundColor: color.surfaceSunken,
  },
  tiles: { flexDirection: 'row', flexWrap: 'wrap', gap: space[2] },
  tile: {
    flexGrow: 1,
    gap: space[0.5],
    paddingHorizontal: space[2],
    paddingVertical: space[3],
    borderRadius: radius.lg,
  },
  label: typeface('sansSemibold', 'xs', 'snug'),
});
