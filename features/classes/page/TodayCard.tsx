import { StyleSheet, Text, View } from 'react-native';
import type { AttendanceBreakdown } from '@/domain/school/attendanceBreakdown';
import { attendanceStatuses, STATUS_LABEL } from '@/domain/school/attendanceStatuses';
import { localizedDateFormat } from '@/localisation/locale';
import { Figure } from '@/presentation/Figure';
import { Heading } from '@/presentation/Heading';
import { homeType } from '@/presentation/textStyles';
import { attendance, color } from '@/presentation/tokens/colours';
import { radius, space } from '@/presentation/tokens/sizes';
import { typeface } from '@/presentation/tokens/type';
import { usePresentation } from '@/presentation/usePresentation';
import { Card } from '@/screenkit/cards/Card';
import { ProgressBar } from '@/screenkit/progress/ProgressBar';
import type { ClassTodayStatus } from '../today/classToday';
import { todayPill } from '../today/todayPill';

const DAY = localizedDateFormat({ weekday: 'short', month: 'short', day: 'numeric' });

type TodayCardProps = {
  today: ClassTodayStatus;
  now: Date;
  /** How many learners are on the roster. */
  size: number;
  marked: number;
  counts: AttendanceBreakdown;
  archived: boolean;
};

/** How the class stands today, and how far its register has come. */
export function TodayCard({ today, now, size, marked, counts, archived }: TodayCardProps) {
  const { paint, text, format, dateText } = usePresentation();
  if (size === 0 && !archived) return null;
  const pill = todayPill(today);
  const percent = size === 0 ? 0 : Math.round((marked * 100) / size);
  return (
    <Card style={styles.card}>
      <View style={[styles.line, styles.head]}>
        <Heading style={paint(homeType.cardTitle)}>{text('Today')}</Heading>
        <Text style={paint(homeType.meta)}>{dateText(DAY.format, now)}</Text>
      </View>
      <View style={paint([styles.pill, pill.isLive ? styles.live : styles.quiet])}>
        <View style={paint([styles.dot, pill.isLive ? styles.liveDot : styles.quietDot])} />
        <Text
          style={paint([homeType.bodyStrong, pill.isLive ? styles.liveText : styles.quietText])}
        >
          {text(pill.text)}
        </Text>
      </View>
      {archived ? (
        <Text style={paint(homeType.body)}>
          {text(
            'This class is archived, so no new register can be taken. Its records stay readable below.',
          )}
        </Text>
      ) : (
        <>
          <View style={styles.line}>
            <Text style={paint([homeType.bodyStrong, styles.marked])}>
              {marked >= size
                ? format('All {0} students marked', [size])
                : format('{0} of {1} marked', [marked, size])}
            </Text>
            <Text style={paint(homeType.meta)}>{percent}%</Text>
          </View>
          <ProgressBar
            percent={percent}
            accessibilityLabel="Today's register"
            counted={{ done: marked, all: size }}
          />
          {marked > 0 && <Counts counts={counts} />}
        </>
      )}
    </Card>
  );
}

function Counts({ counts }: Pick<TodayCardProps, 'counts'>) {
  const { paint, text } = usePresentation();
  return (
    <View style={styles.counts}>
      {attendanceStatuses.map((status) => {
        const label = text(STATUS_LABEL[status]);
        return (
          <Figure key={status} label={`${label}: ${counts[status]}`} style={styles.count}>
            <View style={paint([styles.swatch, swatches[status]])} />
            <Text style={paint([homeType.bodyStrong, styles.figure])}>{counts[status]}</Text>
            <Text style={paint(styles.label)}>{label}</Text>
          </Figure>
        );
      })}
    </View>
  );
}

const swatches = StyleSheet.create({
  present: { backgroundColor: attendance.present.fill },
  late: { backgroundColor: attendance.late.fill },
  absent: { backgroundColor: attendance.absent.fill },
  excused: { backgroundColor: attendance.excused.fill },
});

const styles = StyleSheet.create({
  card: { gap: space[2.5] },
  line: {
    flexDirection: 'row',
    alignItems: 'baseline',
    justifyContent: 'space-between',
    gap: space[3],
  },
  /** The date goes below the title where large type leaves no room beside it. */
  head: { flexWrap: 'wrap', rowGap: space[1] },
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    gap: space[2],
    paddingHorizontal: space[3],
    paddingVertical: space[1.5],
    borderRadius: radius.lg,
  },
  live: { backgroundColor: color.primarySubtle },
  quiet: { backgroundColor: color.surfaceSunken },
  dot: { width: space[2], height: space[2], borderRadius: radius.pill },
  liveDot: { backgroundColor: color.primary },
  quietDot: { backgroundColor: color.textTertiary },
  liveText: { flexShrink: 1, color: color.textBrand },
  quietText: { flexShrink: 1, color: color.textSecondary },
  marked: { flexShrink: 1, color: color.textPrimary },
  // All four stand on one line of a small phone, also with two digits each.
  counts: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    columnGap: space[1],
    rowGap: space[2],
  },
  count: { flexDirection: 'row', alignItems: 'center', gap: space[1] },
  swatch: { width: space[2], height: space[2], borderRadius: radius.xs },
  figure: { color: color.textPrimary, fontVariant: ['tabular-nums'] },
  label: { ...typeface('sansRegular', 'xs', 'snug'), color: color.textSecondary },
});
