import { StyleSheet, Text, View } from 'react-native';
import { attendanceStatuses, STATUS_LABEL } from '@/domain/school/attendanceStatuses';
import { Button } from '@/presentation/Button';
import { Figure } from '@/presentation/Figure';
import { Heading } from '@/presentation/Heading';
import { Icon } from '@/presentation/Icon';
import { PressGlyph } from '@/presentation/PressSurface';
import { homeType } from '@/presentation/textStyles';
import { attendance, color } from '@/presentation/tokens/colours';
import { space } from '@/presentation/tokens/sizes';
import { typeface } from '@/presentation/tokens/type';
import { useIsLargeType } from '@/presentation/useIsLargeType';
import { usePresentation } from '@/presentation/usePresentation';
import type { MarkTally } from '@/records/drafts/attendanceDraftStore';
import { statusText } from '@/screenkit/academics/statusStyles';
import { Card } from '@/screenkit/cards/Card';
import { ProgressBar } from '@/screenkit/progress/ProgressBar';

type RegisterSummaryProps = {
  counts: MarkTally;
  /** How many learners are on the roster. */
  total: number;
  onAllPresent: () => void;
  onClear?: () => void;
  /** One line in place of the counts and the button. */
  compact?: boolean;
};

/** How far the register has come. */
export function RegisterSummary({
  counts,
  total,
  onAllPresent,
  onClear,
  compact = false,
}: RegisterSummaryProps) {
  const { paint, text, format } = usePresentation();
  const unmarked = Math.max(0, total - counts.counted);
  return (
    <Card style={[styles.card, compact && styles.low]}>
      <View style={styles.heading}>
        <View style={[styles.titles, compact && styles.oneLine]}>
          <Heading style={paint(homeType.rowTitle)}>{text('Class register')}</Heading>
          <Text style={paint(homeType.meta)}>
            {format('{0} of {1} marked', [counts.counted, total])}
          </Text>
        </View>
        {onClear ? <ClearControl onPress={onClear} /> : compact && <ClearPlace />}
      </View>
      <ProgressBar
        percent={total === 0 ? 0 : (counts.counted / total) * 100}
        fillColor={attendance.present.fill}
        accessibilityLabel={format('{0} of {1} students marked', [counts.counted, total])}
      />
      {compact ? (
        <Text style={paint(homeType.meta)}>
          {unmarked === 0 ? text('Every student marked') : format('{0} still unmarked', [unmarked])}
        </Text>
      ) : (
        <StatusCounts counts={counts} />
      )}
      {!compact && unmarked > 0 && (
        <Button
          label={
            counts.counted === 0
              ? 'Mark All Present'
              : format('Mark the Rest Present ({0})', [unmarked])
          }
          variant="neutral"
          size="md"
          weight="semibold"
          icon="present"
          onPress={onAllPresent}
        />
      )}
    </Card>
  );
}

function ClearControl({ onPress }: { onPress: () => void }) {
  const { text } = usePresentation();
  return (
    <PressGlyph
      role="button"
      aria-label={text('Clear All Marks')}
      hitSlop={space[1.5]}
      onPress={onPress}
    >
      <ClearLabel />
    </PressGlyph>
  );
}

/** Keeps its place before the first mark, or the statuses below would move under the finger. */
const ClearPlace = () => (
  <View aria-hidden style={styles.unseen}>
    <ClearLabel />
  </View>
);

function ClearLabel() {
  const { paint, text } = usePresentation();
  return (
    <View style={styles.clear}>
      <Icon name="clear" size="sm" color={color.textSecondary} />
      <Text style={paint([homeType.bodyStrong, styles.clearText])}>{text('Clear')}</Text>
    </View>
  );
}

function StatusCounts({ counts }: { counts: MarkTally }) {
  const { paint, text } = usePresentation();
  const isLargeType = useIsLargeType();
  return (
    <View style={styles.counts}>
      {attendanceStatuses.map((status) => (
        <Figure
          key={status}
          label={`${text(STATUS_LABEL[status])}: ${counts[status]}`}
          style={[styles.count, isLargeType && styles.half]}
        >
          <Text style={paint([styles.figure, statusText[status]])}>{counts[status]}</Text>
          <Text numberOfLines={1} style={paint(styles.label)}>
            {text(STATUS_LABEL[status])}
          </Text>
        </Figure>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: space[3] },
  heading: { flexDirection: 'row', alignItems: 'center', gap: space[3] },
  titles: { flex: 1, rowGap: space[0.5] },
  // When learners are marked one by one, the marks below need the room.
  low: { gap: space[1.5], paddingVertical: space[2.5] },
  oneLine: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'baseline',
    columnGap: space[2],
  },
  clear: { flexDirection: 'row', alignItems: 'center', gap: space[1] },
  unseen: { opacity: 0 },
  clearText: { color: color.textSecondary },
  counts: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    columnGap: space[1],
    rowGap: space[2],
  },
  count: { flexDirection: 'row', alignItems: 'baseline', gap: space[1] },
  half: { width: '48%' },
  figure: { ...typeface('sansBold', 'sm', 'snug'), fontVariant: ['tabular-nums'] },
  label: { ...typeface('sansRegular', 'xs', 'snug'), color: color.textSecondary },
});
