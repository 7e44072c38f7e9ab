import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import Animated, { FadeIn, ReduceMotion } from 'react-native-reanimated';
import { shortDate } from '@/localisation/dateTexts';
import { localizedDateFormat } from '@/localisation/locale';
import { homeType } from '@/presentation/textStyles';
import { duration } from '@/presentation/tokens/motion';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { FilterChips } from '@/screenkit/filters/FilterChips';
import { SkeletonList } from '@/screenkit/skeletons/SkeletonList';
import { HomeHeading } from '../parts/HomeHeading';
import { HomeFailure, HomeLink } from '../parts/HomeMessage';
import { TodayView, type TodayViewProps } from './TodayView';
import { type WeekDay, WeekView } from './WeekView';

const TODAY = localizedDateFormat({ weekday: 'short', month: 'short', day: 'numeric' });
const FADE = FadeIn.duration(duration.base).reduceMotion(ReduceMotion.System);

const MODES = [
  { key: 'today', label: 'Today' },
  { key: 'week', label: 'This Week' },
] as const;

type ScheduleSectionProps = Omit<TodayViewProps, 'onWeek'> & {
  week: readonly WeekDay[];
  loading?: boolean;
  /** The school calendar can't be read: every day counts as open. */
  calendarError: boolean;
  /** Reads the calendar again. */
  onRetry: () => void;
};

/** The teacher's classes of today, or of this week. */
export function ScheduleSection(props: ScheduleSectionProps) {
  const { week, now, loading = false, calendarError, onRetry, onNavigate } = props;
  const { paint, dateText } = usePresentation();
  const [mode, setMode] = useState<(typeof MODES)[number]['key']>('today');
  const isToday = mode === 'today';
  const showWeek = () => setMode('week');
  return (
    <View style={styles.section}>
      <View style={styles.modes}>
        <FilterChips
          chips={MODES}
          value={mode}
          onChange={setMode}
          role="tab"
          label="Schedule view"
        />
        <Text style={paint([homeType.meta, styles.date])}>
          {isToday ? dateText(TODAY.format, now) : <WeekRange week={week} />}
        </Text>
      </View>
      {isToday ? (
        <HomeHeading title="Today’s Schedule" link="Full Schedule" onLink={showWeek} />
      ) : (
        <HomeHeading
          title="This Week"
          link="View Schedules"
          onLink={() => onNavigate('/classes/schedule')}
        />
      )}
      {calendarError && (
        <HomeFailure
          title="The school calendar could not load"
          body="Your classes are still saved. Try again to check which days are non-school days."
        >
          <HomeLink label="Try Again" onPress={onRetry} />
        </HomeFailure>
      )}
      <Animated.View key={mode} entering={FADE}>
        {loading ? (
          <SkeletonList
            variant={isToday ? 'class-card' : 'activity'}
            count={isToday ? 1 : 3}
            label="Loading your class schedule"
          />
        ) : isToday ? (
          <TodayView {...props} onWeek={showWeek} />
        ) : (
          <WeekView week={week} onNavigate={onNavigate} />
        )}
      </Animated.View>
    </View>
  );
}

/** "Jan 4 – 8" */
function WeekRange({ week }: Pick<ScheduleSectionProps, 'week'>) {
  const { format, dateText } = usePresentation();
  const [first, last] = [week[0]?.date, week.at(-1)?.date];
  if (!first || !last) return null;
  const isOneMonth = first.getMonth() === last.getMonth();
  return format('{0} – {1}', [
    dateText(shortDate, first),
    isOneMonth ? last.getDate() : dateText(shortDate, last),
  ]);
}

const styles = StyleSheet.create({
  section: { gap: space[3] },
  modes: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    columnGap: space[3],
    rowGap: space[2],
  },
  date: { flexShrink: 1 },
});
