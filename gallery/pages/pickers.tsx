import { useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { dateKey } from '@/domain/schedule/dateKeys';
import type { Weekday } from '@/domain/schedule/weekdays';
import { FieldAppearanceProvider } from '@/presentation/fields/fieldAppearance';
import { ClassTimeRange } from '@/presentation/meetings/ClassTimeRange';
import { WeekdayPicker } from '@/presentation/meetings/WeekdayPicker';
import { DateField } from '@/presentation/pickers/DateField';
import { TimeSelect } from '@/presentation/pickers/TimeSelect';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';

/** Times, dates and meeting days. */
export default function Pickers() {
  const { text } = usePresentation();
  const [days, setDays] = useState<Weekday[]>(['mon', 'wed', 'fri']);
  const [times, setTimes] = useState({ start: '', end: '' });
  const [time, setTime] = useState('09:07');
  const [birthDate, setBirthDate] = useState('02/29/2012');
  const [dueDate, setDueDate] = useState('');

  return (
    <ScrollView contentContainerStyle={styles.page}>
      <WeekdayPicker value={days} onChange={setDays} />
      <ClassTimeRange {...times} onChange={setTimes} />
      <DateField
        label="Date of Birth"
        value={birthDate}
        onChangeText={setBirthDate}
        optional
        showAge
        hint="Optional"
      />
      <DateField
        label="Date"
        value={dueDate}
        onChangeText={setDueDate}
        minDate={dateKey()}
        maxDate="2100-12-31"
        error="Choose a date."
      />
      <TimeSelect
        label="Time"
        placeholder={text('Choose time')}
        value={time}
        onChange={setTime}
        invalid
      />
      <FieldAppearanceProvider value="raised">
        <DateField label="Date" value={dueDate} onChangeText={setDueDate} />
        <TimeSelect
          label="Time"
          placeholder={text('Choose time')}
          value={time}
          onChange={setTime}
          after="23:55"
        />
      </FieldAppearanceProvider>
      <WeekdayPicker value={days} onChange={setDays} disabled />
      <ClassTimeRange
        start="07:30"
        end="09:00"
        onChange={setTimes}
        endError="This class overlaps with Grade 7 Rose."
        disabled
      />
      <DateField label="Date" value="01/05/2026" onChangeText={setDueDate} optional disabled />
    </ScrollView>
  );
}

const styles = StyleSheet.create({ page: { padding: space[5], gap: space[6] } });
