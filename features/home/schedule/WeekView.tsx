import type { Href } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import type { WeekScheduleDay } from '@/domain/schedule/weekSchedule';
import { shortDate } from '@/localisation/dateTexts';
import { localizedDateFormat } from '@/localisation/locale';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import type { TeacherClassCard } from '@/records/classes/teacherClasses';
import { useRowsInReach } from '@/screenkit/page/useRowsInReach';
import { ClassDayCard, DayNoteCard } from '../day/ClassDayCard';
import { CardGroup } from '../day/dayGroups';

const WEEKDAY = localizedDateFormat({ weekday: 'long' });

/** The number of cards that a small phone shows below the page's head. */
const FIRST_CARDS = 4;

export type WeekDay = WeekScheduleDay<TeacherClassCard>;

type WeekViewProps = { week: readonly WeekDay[]; onNavigate: (path: Href) => void };

/** A day without classes says so on a card. */
const cardsOf = ({ classes }: WeekDay) => Math.max(classes.length, 1);

/** The days as far as so many cards reach. */
function firstCards(week: readonly WeekDay[], count: number): WeekDay[] {
  let left = count;
  return week.flatMap((day) => {
    if (left <= 0) return [];
    const classes = day.classes.slice(0, left);
    left -= cardsOf(day);
    return { ...day, classes };
  });
}

/** The days of this week, each with its classes or the reason why it has none. */
export function WeekView({ week, onNavigate }: WeekViewProps) {
  const { text, dateText } = usePresentation();
  const { count, onLayout } = useRowsInReach(
    week.reduce((sum, day) => sum + cardsOf(day), 0),
    FIRST_CARDS,
  );
  return (
    <View style={styles.days} onLayout={onLayout}>
      {firstCards(week, count).map(({ key, date, isToday, closed, classes }) => {
        const name = dateText(WEEKDAY.format, date);
        return (
          <CardGroup
            key={key}
            title={isToday ? `${name} · ${text('Today')}` : name}
            detail={dateText(shortDate, date)}
          >
            {closed !== null && <DayNoteCard>{closed}</DayNoteCard>}
            {closed === null && classes.length === 0 && (
              <DayNoteCard>{text('No classes')}</DayNoteCard>
            )}
            {classes.map((cls) => (
              <ClassDayCard
                key={cls.id}
                cls={cls}
                status={isToday ? { label: 'Today', tone: 'ahead' } : undefined}
                onPress={() => onNavigate(`/classes/${cls.id}`)}
              />
            ))}
          </CardGroup>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({ days: { gap: space[5] } });
