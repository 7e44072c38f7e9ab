import { StyleSheet, View } from 'react-native';
import { GestureDetector } from 'react-native-gesture-handler';
import { useFontScale } from '@/platform/fontScale';
import { FittingText } from '@/platform/views/fittingText';
import { LinearGradient } from '@/platform/views/linearGradient';
import { WheelList, wheelRow } from '@/platform/views/wheelList';
import { useWindowSize } from '@/platform/window';
import { withAlpha } from '../colourText';
import { color } from '../tokens/colours';
import { usePresentation } from '../usePresentation';
import { pickerStyles } from './pickerStyles';
import { useWheelMotion } from './useWheelMotion';
import { pickerMetrics } from './wheelGeometry';

type PickerWheelProps = {
  /** An English text, translated when it is drawn. */
  label: string;
  /** The values from top to bottom. */
  values: readonly number[];
  selected: number;
  format?: (value: number) => string;
  rowHeight: number;
  rows: number;
  /** Told the value under the band, each time the wheel settles. */
  onChange: (value: number) => void;
  /** Tells whether the wheel moves. Until it has settled, its value is not to be relied on. */
  onMoving: (moving: boolean) => void;
};

/** A column of values that turns under a finger. The value in the middle is the chosen one. */
export function PickerWheel({
  label,
  values,
  selected,
  format = String,
  rowHeight,
  rows,
  onChange,
  onMoving,
}: PickerWheelProps) {
  const { paint, text } = usePresentation();
  // Large type gives way before the long names of months are cut.
  const leastScale = 0.9 / Math.max(1, useFontScale());
  const inset = (rowHeight * (rows - 1)) / 2;
  const { tap, list } = useWheelMotion({
    rowCount: values.length,
    selectedRow: Math.max(0, values.indexOf(selected)),
    rowHeight,
    inset,
    onSettle: (row) => onChange(values[row] as number),
    onMoving,
  });
  const rowStyle = [pickerStyles.wheelRow, { height: rowHeight }, wheelRow(list.restrained)];

  return (
    <GestureDetector gesture={tap} touchAction="pan-y">
      <View style={[paint(pickerStyles.wheel), { height: rowHeight * rows }]}>
        <View style={[paint(pickerStyles.selection), { top: inset, height: rowHeight }]} />
        <WheelList
          {...list}
          label={text(label)}
          value={{
            text: format(selected),
            min: values[0] as number,
            max: values.at(-1) as number,
            now: selected,
          }}
          pitch={rowHeight}
          style={StyleSheet.absoluteFill}
          contentContainerStyle={{ paddingVertical: inset }}
        >
          {values.map((value) => (
            <View key={value} aria-hidden style={rowStyle}>
              <FittingText leastScale={leastScale} style={paint(pickerStyles.wheelText)}>
                {format(value)}
              </FittingText>
            </View>
          ))}
        </WheelList>
        <Fade edge="top" height={inset} />
        <Fade edge="bottom" height={inset} />
      </View>
    </GestureDetector>
  );
}

const CARD = [1, 0.8, 0.6, 0].map((alpha) => withAlpha(color.surfaceCard, alpha));

/** Dims the rows towards the edge. */
function Fade({ edge, height }: { edge: 'top' | 'bottom'; height: number }) {
  const { gradient } = usePresentation();
  const isTop = edge === 'top';
  return (
    <LinearGradient
      aria-hidden
      colors={gradient(CARD)}
      locations={[0, 0.25, 0.75, 1]}
      start={{ x: 0, y: isTop ? 0 : 1 }}
      end={{ x: 0, y: isTop ? 1 : 0 }}
      style={[pickerStyles.wheelFade, { height }, isTop ? { top: 0 } : { bottom: 0 }]}
    />
  );
}

/** Sizes all wheels of a sheet alike, by the window and the phone's type size. */
export function usePickerMetrics() {
  return pickerMetrics(useWindowSize().height, useFontScale());
}
