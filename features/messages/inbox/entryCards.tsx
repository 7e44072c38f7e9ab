import { StyleSheet, Text, View } from 'react-native';
import { activityTime } from '@/localisation/dateTexts';
import { cardShadow } from '@/presentation/cardParts';
import { Icon } from '@/presentation/Icon';
import { PressSurface } from '@/presentation/PressSurface';
import { homeType } from '@/presentation/textStyles';
import { color, tones } from '@/presentation/tokens/colours';
import { duration } from '@/presentation/tokens/motion';
import { borderWidth, radius, space } from '@/presentation/tokens/sizes';
import { typeface } from '@/presentation/tokens/type';
import { usePresentation } from '@/presentation/usePresentation';
import { Tag } from '@/screenkit/cards/Tag';
import type { ActivityItem } from '../feed/activityItems';
import type { AccountNoticeItem } from '../notices/accountNoticeItems';
import { noticeTexts } from '../notices/noticeTexts';
import type { CardLink } from './SwipeToRemove';

type CardProps = CardLink & { now: number; onPress: () => void };

/** Something that happened around a learner. */
export function ActivityCard({ item, ...card }: CardProps & { item: ActivityItem }) {
  const { text } = usePresentation();
  return <EntryCard {...card} {...item} title={text(item.title)} action={text(item.action)} />;
}

/** Something about the account. */
export function NoticeCard({ notice, ...card }: CardProps & { notice: AccountNoticeItem }) {
  const presentation = usePresentation();
  return (
    <EntryCard
      {...card}
      {...notice}
      {...noticeTexts(notice, presentation)}
      action={notice.action && presentation.text(notice.action.label)}
    />
  );
}

type EntryCardProps = CardProps & {
  chip: keyof typeof tones;
  /** An English text to translate. The other texts are as they are shown. */
  label: string;
  title: string;
  body: string;
  action: string | null;
  at: number;
  unread: boolean;
};

function EntryCard(props: EntryCardProps) {
  const { chip, label, title, body, action, at, unread, now } = props;
  const { onPress, onLongPress, targetRef } = props;
  const { paint, text, tint, dateText } = usePresentation();
  // The colour of the app's dark buttons, which are light in the dark scheme.
  const borderColor = tint(color.secondary, 'background');
  const spoken = [`${title}. ${body}`, action && `${action}.`, unread && text('Unread.')];
  return (
    <PressSurface
      targetRef={targetRef}
      role="link"
      aria-label={spoken.filter(Boolean).join(' ')}
      accessibilityHint={text('Hold or swipe left to show notification actions.')}
      accessibilityActions={[{ name: 'showActions', label: text('Show notification actions') }]}
      onAccessibilityAction={() => onLongPress(true)}
      onPress={onPress}
      onLongPress={() => onLongPress()}
      delayLongPress={duration.slow}
      radius={radius.xl}
      containerStyle={cardShadow}
      faceStyle={[styles.card, unread && styles.unread, unread && { borderColor }]}
    >
      <View style={styles.line}>
        <Tag large label={label} tone={tones[chip]} />
        <Text style={paint([styles.time, unread && styles.newTime])}>
          {dateText(activityTime, at, now)}
        </Text>
      </View>
      <View style={styles.title}>
        {unread && <View style={[styles.dot, { backgroundColor: tint(color.textBrand) }]} />}
        <Text style={paint([homeType.control, styles.grow, unread && homeType.rowTitle])}>
          {title}
        </Text>
      </View>
      <Text style={paint(homeType.body)}>{body}</Text>
      {action && (
        <View style={styles.action}>
          <Text style={paint([homeType.bodyStrong, styles.actionText])}>{action}</Text>
          <Icon name="forward" size="sm" color={color.textPrimary} />
        </View>
      )}
    </PressSurface>
  );
}

const styles = StyleSheet.create({
  card: {
    gap: space[2],
    padding: space[4],
    borderWidth: borderWidth.default,
    borderRadius: radius.xl,
    borderColor: 'transparent',
    backgroundColor: color.surfaceCard,
  },
  unread: { backgroundColor: color.surfacePage },
  line: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: space[2],
  },
  time: {
    ...typeface('sansRegular', 'sm', 'snug'),
    fontVariant: ['tabular-nums'],
    color: color.textSecondary,
  },
  newTime: { ...typeface('sansSemibold', 'sm', 'snug'), color: color.textPrimary },
  title: { flexDirection: 'row', alignItems: 'center', gap: space[2] },
  dot: {
    width: space[2.5],
    height: space[2.5],
    borderRadius: radius.pill,
  },
  grow: { flex: 1 },
  action: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  actionText: { color: color.textPrimary },
});
