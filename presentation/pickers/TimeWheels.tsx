import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { padded } from '@/domain/schedule/dateKeys';
import { Heading } from '../Heading';
import { space } from '../tokens/sizes';
import { usePresentation } from '../usePresentation';
import { pickerStyles } from '../wheel/pickerStyles';
import {
  availableTimes,
  changeTime,
  initialTime,
  timeLabel,
  timeMinutes,
  timeSpan,
  timeValue,
} from './timeValues';
import { WheelPicker } from './WheelPicker';

type TimeWheelsProps = {
  value: string;
  /** Only later times are on offer, unless it is empty. */
  after: string;
  onSelect: (time: string) => void;
};

/** Puts a time of day together from hour, minute and AM or PM. */
export function TimeWheels({ value, after, onSelect }: TimeWheelsProps) {
  const { text, format } = usePresentation();
  const start = timeMinutes(after);
  const times = availableTimes(start);
  const [time, setTime] = useState(() => initialTime(times, value, start));
  if (time === null) return <NoLaterTimes />;

  const hour = Math.floor(time / 60);
  const half = Math.floor(hour / 12);
  const hours = distinct(times.map((offered) => Math.floor(offered / 60)));
  return (
    <WheelPicker
      chosen={timeLabel(time)}
      hint={
        start === null
          ? text('Swipe a column or tap a value.')
          : format('{0} · starts {1}', [timeSpan(time - start), timeLabel(start)])
      }
      columns={[
        {
          name: 'hour',
          label: 'Hour',
          values: hours.filter((offered) => Math.floor(offered / 12) === half),
          selected: hour,
          format: (offered) => String(offered % 12 || 12),
        },
        {
          name: 'minute',
          label: 'Minute',
          values: times
            .filter((offered) => Math.floor(offered / 60) === hour)
            .map((offered) => offered % 60),
          selected: time % 60,
          format: padded,
        },
        {
          name: 'period',
          label: 'AM / PM',
          spokenLabel: 'AM or PM',
          values: distinct(hours.map((offered) => Math.floor(offered / 12))),
          selected: half,
          format: (offered) => (offered === 0 ? 'AM' : 'PM'),
        },
      ]}
      onTurn={(column, turned) =>
        // Two wheels may settle at once, and each must see what the other did.
        setTime((current) => changeTime(times, current ?? time, column, turned))
      }
      onDone={() => onSelect(timeValue(time))}
    />
  );
}

function NoLaterTimes() {
  const { paint, text } = usePresentation();
  return (
    <View style={[pickerStyles.summary, styles.notice]}>
      <Heading style={paint(pickerStyles.chosen)}>{text('No later times today')}</Heading>
      <Text style={paint(pickerStyles.hint)}>
        {text('Choose an earlier class start to set an end time.')}
      </Text>
    </View>
  );
}

const distinct = (values: number[]) => [...new Set(values)];

const styles = StyleSheet.create({
  notice: { paddingHorizontal: space[5], paddingVertical: space[6] },
});
