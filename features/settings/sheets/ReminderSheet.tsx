import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { clockTime } from '@/domain/schedule/scheduleTexts';
import { links } from '@/platform/links';
import { useWindowSize } from '@/platform/window';
import { Button } from '@/presentation/Button';
import { Heading } from '@/presentation/Heading';
import { Sheet } from '@/presentation/sheet/Sheet';
import { homeType } from '@/presentation/textStyles';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { useReminderPrefsStore } from '@/records/preferences/reminderPrefsStore';
import { Callout } from '@/screenkit/notices/Callout';
import { Note } from '@/screenkit/notices/Note';
import { LeadTimes } from './LeadTimes';
import { ReminderSwitchCard } from './ReminderSwitchCard';
import { useReminderSwitch } from './useReminderSwitch';

type ReminderSheetProps = { visible: boolean; onDismiss: () => void };

const EXAMPLE_CLASS = 7 * 60 + 30;

/** The time of day this many minutes before a class at 7:30 AM. */
function exampleTime(leadMinutes: number): string {
  const minutes = EXAMPLE_CLASS - leadMinutes;
  const padded = (part: number) => String(part).padStart(2, '0');
  return clockTime(`${padded(Math.floor(minutes / 60))}:${padded(minutes % 60)}`);
}

export function ReminderSheet({ visible, onDismiss }: ReminderSheetProps) {
  const { paint, text, format } = usePresentation();
  const { height } = useWindowSize();
  const leadMinutes = useReminderPrefsStore((state) => state.leadMinutes);
  const error = useReminderPrefsStore((state) => state.error);
  const { isOn, isBlocked, turn } = useReminderSwitch(visible);

  return (
    <Sheet
      visible={visible}
      onDismiss={onDismiss}
      title="Class Reminders"
      closeLabel="Close Class Reminders"
    >
      <ScrollView
        bounces={false}
        overScrollMode="never"
        style={{ maxHeight: SHARE_OF_WINDOW * height }}
        contentContainerStyle={styles.content}
      >
        <ReminderSwitchCard
          isOn={isOn}
          isBlocked={isBlocked}
          leadMinutes={leadMinutes}
          onTurn={turn}
        />
        {isBlocked && (
          <Callout
            tone="warning"
            title="Notifications are off for ELOM"
            action={
              <Button
                label="Open Phone Settings"
                variant="secondary"
                size="md"
                onPress={() => void links.openSettings().catch(() => undefined)}
              />
            }
          >
            Turn them on in your phone’s settings to get class reminders.
          </Callout>
        )}
        <View style={styles.times}>
          <Heading style={paint(homeType.group)}>{text('Remind me')}</Heading>
          <LeadTimes />
          <Text style={paint(homeType.body)}>
            {format('Before each class. For a 7:30 AM class, you are reminded at {0}.', [
              exampleTime(leadMinutes),
            ])}
          </Text>
        </View>
        {error && <Callout tone="danger">{error}</Callout>}
        <Note>
          Reminders skip the days your school marks as no class. They come from this phone, so they
          work offline.
        </Note>
      </ScrollView>
    </Sheet>
  );
}

const SHARE_OF_WINDOW = 0.75;

const styles = StyleSheet.create({
  content: { gap: space[5], paddingHorizontal: space[5], paddingVertical: space[2] },
  times: { gap: space[3] },
});
