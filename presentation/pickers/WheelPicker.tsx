import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Announced } from '../Announced';
import { Button } from '../Button';
import { space } from '../tokens/sizes';
import { usePresentation } from '../usePresentation';
import { PickerWheel, usePickerMetrics } from '../wheel/PickerWheel';
import { pickerStyles } from '../wheel/pickerStyles';

type PickerColumn<Name extends string> = {
  name: Name;
  /** Stands above the wheel, in English. */
  label: string;
  /** What the screen reader calls the wheel, where that needs other words. */
  spokenLabel?: string;
  values: readonly number[];
  selected: number;
  format?: (value: number) => string;
  /** The column's part of the width, beside the parts of the others. */
  share?: number;
};

type WheelPickerProps<Name extends string> = {
  /** The chosen value and what there is to say about it, as given. */
  chosen: string;
  hint: string;
  columns: readonly PickerColumn<Name>[];
  onTurn: (column: Name, value: number) => void;
  onDone: () => void;
};

/** The body of a sheet in which a value is put together on wheels. */
export function WheelPicker<Name extends string>({
  chosen,
  hint,
  columns,
  onTurn,
  onDone,
}: WheelPickerProps<Name>) {
  const { paint, text } = usePresentation();
  const metrics = usePickerMetrics();
  const [moving, setMoving] = useState<Partial<Record<Name, boolean>>>({});

  return (
    <View style={[pickerStyles.content, styles.body]}>
      <Announced accessible style={[pickerStyles.summary, styles.summary]}>
        <Text style={paint(pickerStyles.chosen)}>{chosen}</Text>
        <Text style={paint(pickerStyles.hint)}>{hint}</Text>
      </Announced>
      <View style={[pickerStyles.columns, styles.columns]}>
        {columns.map(({ name, label, spokenLabel = label, share = 1, ...wheel }) => (
          <View key={name} style={[pickerStyles.column, styles.column, { flex: share }]}>
            <Text numberOfLines={1} style={[paint(pickerStyles.columnLabel), styles.label]}>
              {text(label)}
            </Text>
            <PickerWheel
              {...wheel}
              {...metrics}
              label={spokenLabel}
              onChange={(value) => onTurn(name, value)}
              onMoving={(isMoving) => setMoving((others) => ({ ...others, [name]: isMoving }))}
            />
          </View>
        ))}
      </View>
      <Button
        label="Done"
        variant="ink"
        disabled={Object.values(moving).includes(true)}
        onPress={onDone}
      />
    </View>
  );
}

/** A number for each opening of a sheet, as the key of a body that starts afresh each time. */
export function useOpenings(visible: boolean): number {
  const [last, setLast] = useState({ visible, openings: 0 });
  if (last.visible !== visible) {
    setLast({ visible, openings: last.openings + (visible ? 1 : 0) });
  }
  return last.openings;
}

const styles = StyleSheet.create({
  body: {
    flexShrink: 1,
    paddingHorizontal: space[5],
    paddingTop: space[2],
    paddingBottom: space[2],
  },
  // Half a screen or very large type leaves no room for all. The button keeps its own, and first of the
  // others the summary gives way, since the wheels say the same.
  summary: { flexShrink: 100, overflow: 'hidden' },
  columns: { flexShrink: 1, overflow: 'hidden' },
  // Where not even the wheels fit, the labels go and the chosen row in the middle stays.
  column: { justifyContent: 'center' },
  label: { flexShrink: 1 },
});
