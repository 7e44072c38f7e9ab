import { StyleSheet, Text, View } from 'react-native';
import { dateFromKey } from '@/domain/schedule/calendarPages';
import { cardShadow } from '@/presentation/cardParts';
import { IconButton } from '@/presentation/IconButton';
import { PressSurface } from '@/presentation/PressSurface';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { layout, radius, space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { REGISTER_DAY } from './registerDate';

type DateStepperProps = {
  date: string;
  isToday: boolean;
  onEarlier: () => void;
  onLater: () => void;
  onChoose: () => void;
};

/** The day of the register, with the ways to another one. */
export function DateStepper({ date, isToday, onEarlier, onLater, onChoose }: DateStepperProps) {
  const { paint, text, format, dateText } = usePresentation();
  const day = dateText(REGISTER_DAY.format, dateFromKey(date));
  return (
    <View style={paint([styles.card, cardShadow])}>
      <IconButton name="previous" label="Earlier Day" size={20} onPress={onEarlier} />
      <PressSurface
        role="button"
        aria-label={format('Choose attendance date, {0}', [day])}
        aria-valuetext={day}
        radius={radius.pill}
        onPress={onChoose}
        containerStyle={styles.day}
        faceStyle={styles.dayFace}
      >
        <Text style={paint(homeType.rowTitle)}>{day}</Text>
        <Text style={paint(homeType.meta)}>{text(isToday ? 'Today' : 'Choose date')}</Text>
      </PressSurface>
      <IconButton name="forward" label="Later Day" size={20} onPress={onLater} disabled={isToday} />
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space[2],
    padding: space[1],
    borderRadius: radius.pill,
    backgroundColor: color.surfaceCard,
  },
  day: { flex: 1 },
  dayFace: { minHeight: layout.touchTarget, alignItems: 'center', justifyContent: 'center' },
});
