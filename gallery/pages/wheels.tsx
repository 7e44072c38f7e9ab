/*
 * Shows three picker wheels side by side and logs their movements and the values they report. The
 * year and minute wheels store each reported value and pass it back as the selection, while the
 * third only logs it. A button swaps the list of minutes under two of the wheels while the page is
 * running.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { Button } from '@/presentation/Button';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { PickerWheel, usePickerMetrics } from '@/presentation/wheel/PickerWheel';
import { pickerStyles } from '@/presentation/wheel/pickerStyles';

/**
 * Runs from 1970 to 2029.
 */
const YEARS = Array.from({ length: 60 }, (_, index) => 1970 + index);
const ODD_MINUTES = [5, 15, 25, 35, 45, 55];
/**
 * Multiples of 5 from 0 to 55, which include every entry of ODD_MINUTES. A value present in both
 * lists changes place: 25 is at index 2 there and at 5 here.
 */
const ALL_MINUTES = Array.from({ length: 12 }, (_, index) => index * 5);

/** Wheels, with what they report. */
export default function Wheels() {
  const { paint } = usePresentation();
  const metrics = usePickerMetrics();
  const [year, setYear] = useState(2000);
  const [minute, setMinute] = useState(25);
  // Holds one of the two module arrays itself, not a copy, because the button tells them apart by
  // identity.
  const [minutes, setMinutes] = useState(ODD_MINUTES);
  const [log, setLog] = useState<string[]>([]);
  const note = (entry: string) => setLog((entries) => [...entries, entry]);
  // Gives each wheel the shared metrics and a movement logger under its own name, so the entries
  // of the three can be told apart in one log.
  const reports = (name: string) => ({
    ...metrics,
    onMoving: (moving: boolean) => note(`${name} ${moving ? 'moves' : 'rests'}`),
  });

  // The third wheel's selection is the constant 25, which both lists of minutes contain, so it
  // remains valid after a swap.
  return (
    <ScrollView contentContainerStyle={paint(styles.page)}>
      <View style={pickerStyles.columns}>
        <View style={pickerStyles.column}>
          <Text style={paint(pickerStyles.columnLabel)}>Year</Text>
          <PickerWheel
            {...reports('year')}
            label="Year"
            values={YEARS}
            selected={year}
            onChange={(value) => {
              note(`year ${value}`);
              setYear(value);
            }}
          />
        </View>
        <View style={pickerStyles.column}>
          <Text style={paint(pickerStyles.columnLabel)}>Minute</Text>
          <PickerWheel
            {...reports('minute')}
            label="Minute"
            values={minutes}
            selected={minute}
            onChange={(value) => {
              note(`minute ${value}`);
              setMinute(value);
            }}
          />
        </View>
        <View style={pickerStyles.column}>
          <Text style={paint(pickerStyles.columnLabel)}>Stays</Text>
          <PickerWheel
            {...reports('fixed')}
            label="Day"
            values={minutes}
            selected={25}
            onChange={(value) => note(`fixed ${value}`)}
          />
        </View>
      </View>
      <Button
        label="Other minutes"
        onPress={() => {
          // With a copy of ODD_MINUTES in state this comparison would fail, and the button would
          // keep choosing the short list.
          setMinutes(minutes === ODD_MINUTES ? ALL_MINUTES : ODD_MINUTES);
          // The minute moves in the same press to 55, the last entry of both lists, so the
          // selection exists whichever list comes next.
          setMinute(55);
        }}
      />
      <Text testID="log" style={paint(homeType.body)}>
        {log.join(', ')}
      </Text>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { padding: space[5], gap: space[5], backgroundColor: color.surfaceCard },
});
