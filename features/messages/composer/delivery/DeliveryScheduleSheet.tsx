import { useRef, useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { isFutureDeliveryTime, TIME_PASSED } from '@/domain/messages/deliveryTime';
import { useWindowSize } from '@/platform/window';
import { Button } from '@/presentation/Button';
import { NamedGroup } from '@/presentation/NamedGroup';
import { DateField } from '@/presentation/pickers/DateField';
import { TimeSelect } from '@/presentation/pickers/TimeSelect';
import { SettingsChoice } from '@/presentation/settings/SettingsChoice';
import { SettingsRows } from '@/presentation/settings/SettingsRows';
import { Sheet } from '@/presentation/sheet/Sheet';
import { homeType } from '@/presentation/textStyles';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { FormFailure } from '@/screenkit/forms/FormFailure';
import { type DeliveryTime, philippineMoment, philippineTime } from './deliverySchedule';

const CHOICES = [
  { schedule: 'now', label: 'Queue Now', description: 'Queue as soon as you confirm.' },
  {
    schedule: 'next_window',
    label: 'Next Delivery Window',
    description: 'Tomorrow at 8:00 AM Philippine Time.',
  },
] as const;

const DAY_MS = 86_400_000;

type ScheduleChoicesProps = {
  value: DeliveryTime;
  onChange: (value: DeliveryTime) => void;
  onDismiss: () => void;
};

type DeliveryScheduleSheetProps = ScheduleChoicesProps & { visible: boolean };

/** Asks when messages go out. Closed without an answer, it changes nothing. */
export function DeliveryScheduleSheet({ visible, ...choices }: DeliveryScheduleSheetProps) {
  return (
    <Sheet visible={visible} onDismiss={choices.onDismiss} title="Delivery Schedule">
      <ScheduleChoices {...choices} />
    </Sheet>
  );
}

function ScheduleChoices({ value, onChange, onDismiss }: ScheduleChoicesProps) {
  const { text } = usePresentation();
  const { height } = useWindowSize();
  const scroller = useRef<ScrollView>(null);
  const [isCustom, setCustom] = useState(value.schedule === 'custom');

  function choose(chosen: DeliveryTime) {
    onChange(chosen);
    onDismiss();
  }
  return (
    <ScrollView
      ref={scroller}
      // The fields of a time of one's own, with their button, come up below the choices.
      onContentSizeChange={() => isCustom && scroller.current?.scrollToEnd({ animated: false })}
      style={{ maxHeight: height * 0.7 }}
      contentContainerStyle={styles.content}
      keyboardShouldPersistTaps="handled"
    >
      <NamedGroup label={text('Delivery Schedule')}>
        <SettingsRows>
          {CHOICES.map(({ schedule, label, description }) => (
            <SettingsChoice
              key={schedule}
              label={label}
              description={description}
              selected={!isCustom && value.schedule === schedule}
              onPress={() => choose({ schedule })}
            />
          ))}
          <SettingsChoice
            label="Custom Date & Time"
            description="Choose when this message should be sent."
            selected={isCustom}
            onPress={() => setCustom(true)}
          />
        </SettingsRows>
      </NamedGroup>
      {isCustom && <CustomTime scheduledFor={value.scheduledFor} onApply={choose} />}
    </ScrollView>
  );
}

type CustomTimeProps = { scheduledFor?: string; onApply: (value: DeliveryTime) => void };

function CustomTime({ scheduledFor, onApply }: CustomTimeProps) {
  const { paint, text } = usePresentation();
  const [today] = useState(() => philippineTime(Date.now()).dateKey);
  const [entries, setEntries] = useState(() =>
    scheduledFor
      ? philippineTime(Date.parse(scheduledFor))
      : { ...philippineTime(Date.now() + DAY_MS), time: '08:00' },
  );
  const [isRefused, setRefused] = useState(false);

  function change(changed: Partial<typeof entries>) {
    setEntries({ ...entries, ...changed });
    setRefused(false);
  }
  function apply() {
    const moment = philippineMoment(entries.date, entries.time);
    if (moment && isFutureDeliveryTime(moment)) {
      onApply({ schedule: 'custom', scheduledFor: moment });
    } else {
      setRefused(true);
    }
  }
  return (
    <View style={styles.custom}>
      <Text style={paint(homeType.body)}>
        {text(
          'Philippine Time (UTC+8). Delivery may be later while the service is processing queued messages.',
        )}
      </Text>
      <DateField
        label="Delivery Date"
        value={entries.date}
        onChangeText={(date) => change({ date })}
        minDate={today}
        maxDate="2100-12-31"
      />
      <TimeSelect
        label="Delivery Time"
        placeholder={text('Choose Time')}
        value={entries.time}
        onChange={(time) => change({ time })}
        invalid={isRefused}
      />
      {isRefused && <FormFailure message={TIME_PASSED} />}
      <Button label="Apply Schedule" variant="ink" onPress={apply} />
    </View>
  );
}

const styles = StyleSheet.create({
  content: { gap: space[5], padding: space[5], paddingTop: space[3] },
  custom: { gap: space[4] },
});
