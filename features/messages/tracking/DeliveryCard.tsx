import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { activityTime } from '@/localisation/dateTexts';
import { cardShadow } from '@/presentation/cardParts';
import { Icon } from '@/presentation/Icon';
import { PressSurface } from '@/presentation/PressSurface';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { radius, space } from '@/presentation/tokens/sizes';
import { useIsLargeType } from '@/presentation/useIsLargeType';
import { usePresentation } from '@/presentation/usePresentation';
import { IconTile } from '@/screenkit/cards/IconTile';
import type { DeliveryRecord } from '../ledger/deliveryRecords';
import { maskRecipient } from '../ledger/maskRecipient';
import { channelTone, deliveryTitle, deliveryTone } from './deliveryLooks';

type DeliveryCardProps = {
  record: DeliveryRecord;
  /** The present time in epoch milliseconds. */
  now: number;
  onPress: (deliveryId: string) => void;
};

/** One message of the list, with how it stands. */
export const DeliveryCard = memo(function DeliveryCard({
  record,
  now,
  onPress,
}: DeliveryCardProps) {
  const { paint, text, format, tint, dateText } = usePresentation();
  const isLargeType = useIsLargeType();
  const { id, attempts, maxAttempts, sentAt, scheduledFor, lastError } = record;
  const status = deliveryTone(record.status);
  const channel = channelTone(record.channel);
  const title = text(deliveryTitle(record.template));
  const recipient = maskRecipient(record.recipient, record.channel);
  const at = Date.parse(sentAt ?? scheduledFor);
  const time = Number.isNaN(at) ? '—' : dateText(activityTime, at, now);

  return (
    <PressSurface
      role="button"
      aria-label={format('{0}. {1}, {2}. {3}. {4} of {5} attempts.', [
        title,
        text(channel.label),
        recipient,
        text(status.label),
        attempts,
        maxAttempts,
      ])}
      accessibilityHint={text('View delivery details')}
      onPress={() => onPress(id)}
      radius={radius.lg}
      containerStyle={cardShadow}
      faceStyle={styles.card}
    >
      <View style={styles.line}>
        {!isLargeType && <IconTile icon={channel.icon} tone={channel} />}
        <View style={styles.grow}>
          <Text style={paint(homeType.rowTitle)}>{title}</Text>
          <Text style={paint(homeType.meta)}>{`${text(channel.label)} · ${recipient}`}</Text>
        </View>
        <Icon name="forward" color={color.textTertiary} />
      </View>
      <View style={paint(styles.foot)}>
        <View style={paint([styles.chip, { backgroundColor: status.bg }])}>
          <View style={[styles.dot, { backgroundColor: tint(status.text) }]} />
          <Text style={paint([homeType.bodyStrong, { color: status.text }])}>
            {text(status.label)}
          </Text>
        </View>
        <Text style={paint(homeType.quoteNote)}>
          {sentAt ? time : `${text('Scheduled')} ${time}`}
        </Text>
        <Text style={paint(homeType.quoteNote)}>
          {format('{0} of {1} attempts', [attempts, maxAttempts])}
        </Text>
      </View>
      {lastError && (
        <Text style={paint([homeType.bodyStrong, styles.alarm])}>
          {text('Last attempt needs attention · View delivery for details')}
        </Text>
      )}
    </PressSurface>
  );
});

const styles = StyleSheet.create({
  card: { gap: space[3], padding: space[4], backgroundColor: color.surfaceCard },
  line: { flexDirection: 'row', alignItems: 'center', gap: space[3] },
  grow: { flex: 1, gap: space[0.5] },
  foot: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    columnGap: space[3],
    rowGap: space[1],
    paddingTop: space[3],
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: color.borderDefault,
  },
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space[1.5],
    paddingHorizontal: space[2.5],
    paddingVertical: space[0.5],
    borderRadius: radius.pill,
  },
  dot: { width: space[2], height: space[2], borderRadius: radius.pill },
  alarm: { color: color.dangerText },
});
