import { StyleSheet, Text } from 'react-native';
import { ChoiceTile } from '@/presentation/choices/ChoiceTile';
import { NamedGroup } from '@/presentation/NamedGroup';
import { homeType } from '@/presentation/textStyles';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { REMINDER_MINUTES, useReminderPrefsStore } from '@/records/preferences/reminderPrefsStore';

/** How long before a class the reminder comes. */
export function LeadTimes() {
  const { paint, text, format } = usePresentation();
  const leadMinutes = useReminderPrefsStore((state) => state.leadMinutes);
  const setLeadMinutes = useReminderPrefsStore((state) => state.setLeadMinutes);
  return (
    <NamedGroup label={text('Reminder time')} style={styles.tiles}>
      {REMINDER_MINUTES.map((minutes) => (
        <ChoiceTile
          key={minutes}
          selected={minutes === leadMinutes}
          onPress={() => setLeadMinutes(minutes)}
          accessibilityLabel={format('{0} minutes before', [minutes])}
          nativeLabel
          style={styles.tile}
          contentStyle={styles.face}
        >
          <Text style={paint(homeType.stat)}>{minutes}</Text>
          <Text style={paint(homeType.meta)}>{text('min')}</Text>
        </ChoiceTile>
      ))}
    </NamedGroup>
  );
}

const styles = StyleSheet.create({
  tiles: { flexDirection: 'row', flexWrap: 'wrap', gap: space[2] },
  tile: { flexGrow: 1, flexBasis: space[16], minWidth: space[16] },
  face: { minHeight: space[16] },
});
