import { useState } from 'react';
import { ScrollView, StyleSheet, Text } from 'react-native';
import { dateKey } from '@/domain/schedule/dateKeys';
import { Button } from '@/presentation/Button';
import { homeType } from '@/presentation/textStyles';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { CalendarSheet } from '@/screenkit/calendar/CalendarSheet';
import { ScheduleCalendar } from '@/screenkit/calendar/ScheduleCalendar';

const NOW = new Date(2026, 8, 16, 9, 30);
const CLASSES = [
  { meetingDays: ['mon', 'wed', 'fri'] },
  { meetingDays: ['mon', 'tue'] },
  { meetingDays: ['mon'] },
  { meetingDays: ['mon'] },
] as const;
const CALENDAR = {
  closed: { '2026-09-21': 'Town fiesta', '2026-09-22': '' },
  start: '2026-06-08',
  end: '2027-03-31',
};

/** The schedule's week and the sheet in which a day is chosen. */
export default function Calendar() {
  const { paint } = usePresentation();
  const [day, setDay] = useState(NOW);
  const [open, setOpen] = useState<'now' | 'later' | null>(null);
  const [chosen, setChosen] = useState<string[]>([]);

  return (
    <ScrollView contentContainerStyle={styles.page}>
      <ScheduleCalendar
        view="week"
        selected={day}
        now={NOW}
        classes={CLASSES}
        calendar={CALENDAR}
        minDate={CALENDAR.start}
        maxDate={CALENDAR.end}
        onSelect={setDay}
        onJump={() => setOpen('now')}
      />
      <Button label="Choose Date" variant="secondary" onPress={() => setOpen('later')} />
      <Text testID="chosen" style={paint(homeType.body)}>
        {chosen.join(', ')}
      </Text>
      <ScheduleCalendar view="month" selected={day} now={NOW} ready={false} onSelect={setDay} />
      {(['now', 'later'] as const).map((moment) => (
        <CalendarSheet
          key={moment}
          visible={open === moment}
          commitOnClose={moment === 'later'}
          selected={day}
          now={NOW}
          classes={CLASSES}
          calendar={CALENDAR}
          ready={moment === 'now'}
          onDismiss={() => setOpen(null)}
          onSelect={(date) => {
            setDay(date);
            setChosen((earlier) => [...earlier, dateKey(date)]);
          }}
        />
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({ page: { gap: space[4], padding: space[5] } });
