import { StyleSheet, Text, View } from 'react-native';
import { Heading } from '@/presentation/Heading';
import { homeType } from '@/presentation/textStyles';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import type { TeacherClassCard } from '@/records/classes/teacherClasses';
import { ScheduleClassCard } from './ScheduleClassCard';

type ScheduleEndProps = { classes: readonly TeacherClassCard[]; now: Date };

/** Below the chosen day: the classes that no day shows, and what the schedule is based on. */
export function ScheduleEnd({ classes, now }: ScheduleEndProps) {
  const { paint, text } = usePresentation();
  const unscheduled = classes.filter(({ meetingDays }) => meetingDays.length === 0);
  return (
    <View style={styles.end}>
      {unscheduled.length > 0 && (
        <>
          <View style={styles.headingTexts}>
            <Heading style={paint(homeType.section)}>{text('Meeting days not set')}</Heading>
            <Text style={paint(homeType.body)}>
              {text('These classes stay here until their meeting days are set.')}
            </Text>
          </View>
          {unscheduled.map((cls) => (
            <ScheduleClassCard key={cls.id} cls={cls} now={now} hasConflict={false} />
          ))}
        </>
      )}
      <Text style={paint(styles.finePrint)}>
        {text('Based on class schedules and the school calendar saved on this device.')}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  end: { gap: space[3], paddingTop: space[6] },
  headingTexts: { gap: space[1] },
  finePrint: {
    ...StyleSheet.flatten(homeType.quoteNote),
    marginTop: space[2],
    textAlign: 'center',
  },
});
