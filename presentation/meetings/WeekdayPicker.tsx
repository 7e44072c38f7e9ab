import { StyleSheet, Text, View } from 'react-native';
import { WEEKDAYS, type Weekday } from '@/domain/schedule/weekdays';
import { FittingText } from '@/platform/views/fittingText';
import { Announced } from '../Announced';
import { ChoiceChip } from '../choices/ChoiceChip';
import { ChoiceTile } from '../choices/ChoiceTile';
import { homeType } from '../textStyles';
import { color } from '../tokens/colours';
import { radius, space } from '../tokens/sizes';
import { fontRN, fontSize } from '../tokens/type';
import { usePresentation } from '../usePresentation';
import {
  DAY_NAME,
  DAY_PRESETS,
  describeMeetingDays,
  inWeekOrder,
  isSameDays,
  shortDayName,
} from './meetingDays';

/** Seven names side by side don't grow further, or only some of them would shrink to fit. */
const NAME_GROWTH = 1.15;

type WeekdayPickerProps = {
  value: readonly Weekday[];
  onChange: (days: Weekday[]) => void;
  disabled?: boolean;
};

/** Chooses the days on which a class meets. */
export function WeekdayPicker({ value, onChange, disabled = false }: WeekdayPickerProps) {
  const { paint } = usePresentation();

  function toggle(day: Weekday) {
    const others = value.filter((chosen) => chosen !== day);
    onChange(inWeekOrder(value.includes(day) ? others : [...others, day]));
  }

  return (
    <View style={styles.column}>
      <View style={styles.presets}>
        {DAY_PRESETS.map(({ label, days }) => {
          const selected = isSameDays(value, days);
          return (
            <ChoiceChip
              key={label}
              role="button"
              label={label}
              accessibilityHint={selected ? 'Clears the meeting days' : 'Sets the meeting days'}
              selected={selected}
              disabled={disabled}
              onPress={() => onChange(selected ? [] : [...days])}
            />
          );
        })}
      </View>
      <View style={styles.week}>
        {WEEKDAYS.map((day) => {
          const selected = value.includes(day);
          return (
            <ChoiceTile
              key={day}
              role="checkbox"
              accessibilityLabel={DAY_NAME[day]}
              selected={selected}
              disabled={disabled}
              onPress={() => toggle(day)}
              tileRadius={radius.md}
              style={styles.day}
              contentStyle={styles.dayFace}
            >
              <FittingText
                leastScale={0.8}
                maxFontSizeMultiplier={NAME_GROWTH}
                style={paint([styles.dayName, selected && styles.chosenName])}
              >
                {shortDayName(day)}
              </FittingText>
            </ChoiceTile>
          );
        })}
      </View>
      <Announced>
        <Text style={paint(homeType.body)}>{describeMeetingDays(value)}</Text>
      </Announced>
    </View>
  );
}

const styles = StyleSheet.create({
  column: { gap: space[3] },
  presets: { flexDirection: 'row', flexWrap: 'wrap', gap: space[2] },
  week: { flexDirection: 'row', gap: space[1.5] },
  day: { flex: 1 },
  dayFace: { paddingHorizontal: space[0.5] },
  dayName: { fontFamily: fontRN.sansSemibold, fontSize: fontSize.sm, color: color.textPrimary },
  chosenName: { fontFamily: fontRN.sansBold },
});
