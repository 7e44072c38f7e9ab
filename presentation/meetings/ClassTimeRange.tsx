import { StyleSheet, Text, View } from 'react-native';
import { useWindowSize } from '@/platform/window';
import { Announced } from '../Announced';
import { Icon } from '../Icon';
import { TimeSelect } from '../pickers/TimeSelect';
import { color } from '../tokens/colours';
import { space } from '../tokens/sizes';
import { typeface } from '../tokens/type';
import { useIsLargeType } from '../useIsLargeType';
import { usePresentation } from '../usePresentation';
import { describeDuration } from './describeDuration';

/** The least width in which the two times fit side by side. */
const ROOM_FOR_TWO = space[24] * 4;

type ClassTimes = { start: string; end: string };

type ClassTimeRangeProps = ClassTimes & {
  onChange: (times: ClassTimes) => void;
  /** Shown as it is, without a translation. */
  startError?: string;
  endError?: string;
  disabled?: boolean;
};

/** Chooses when a class starts and ends. */
export function ClassTimeRange({
  start,
  end,
  onChange,
  startError,
  endError,
  disabled = false,
}: ClassTimeRangeProps) {
  const { text } = usePresentation();
  const { width } = useWindowSize();
  const isLargeType = useIsLargeType();
  const isStacked = width < ROOM_FOR_TWO || isLargeType;
  const half = isStacked ? undefined : styles.half;

  return (
    <View style={styles.column}>
      <View style={isStacked ? styles.column : styles.row}>
        <View style={half}>
          <TimeSelect
            label="Start Time"
            placeholder={text('Choose time')}
            value={start}
            onChange={(time) => onChange({ start: time, end: end > time ? end : '' })}
            invalid={Boolean(startError)}
            disabled={disabled}
          />
        </View>
        <View style={half}>
          <TimeSelect
            label="End Time"
            placeholder={text('Choose time')}
            value={end}
            onChange={(time) => onChange({ start, end: time })}
            after={start}
            invalid={Boolean(endError)}
            disabled={disabled || start === ''}
          />
        </View>
      </View>
      <Status start={start} end={end} error={startError || endError} />
    </View>
  );
}

function Status({ start, end, error }: ClassTimes & { error?: string }) {
  const { paint, text, format } = usePresentation();
  if (error) {
    return (
      <Announced urgent style={styles.status}>
        <Text style={paint([styles.note, styles.error])}>{error}</Text>
      </Announced>
    );
  }
  const length = describeDuration(start, end);
  const request = start === '' ? 'Choose the start time first.' : 'Choose when the class ends.';
  return (
    <View style={styles.status}>
      {length && <Icon name="clock" size="sm" color={color.textBrand} />}
      <Text style={paint(styles.note)}>
        {length ? format('Duration: {0}', [length]) : text(request)}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  column: { gap: space[3] },
  row: { flexDirection: 'row', alignItems: 'flex-start', gap: space[3] },
  half: { flex: 1 },
  status: { flexDirection: 'row', alignItems: 'center', gap: space[1.5], minHeight: space[6] },
  note: { ...typeface('sansRegular', 'sm', 'snug'), flexShrink: 1, color: color.textSecondary },
  error: { ...typeface('sansSemibold', 'sm', 'snug'), color: color.dangerText },
});
