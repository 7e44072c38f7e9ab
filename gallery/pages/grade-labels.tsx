import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { GRADE_COMPONENTS } from '@/domain/grading/gradeComponents';
import { GRADING_SYSTEMS } from '@/domain/grading/gradingConfig';
import { componentLabel } from '@/domain/grading/gradingPeriods';
import { Icon } from '@/presentation/Icon';
import { homeType } from '@/presentation/textStyles';
import { radius, space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { COMPONENT_ICONS, COMPONENT_TONES } from '@/screenkit/academics/componentLook';
import { GradingPeriodSelector } from '@/screenkit/academics/GradingPeriodSelector';
import { bandLabel, GRADE_BANDS } from '@/screenkit/academics/gradeBands';

/** The words and colours that all gradebook screens share. */
export default function GradeLabels() {
  const { paint, text } = usePresentation();
  const [period, setPeriod] = useState(1);
  return (
    <ScrollView contentContainerStyle={styles.page}>
      {GRADING_SYSTEMS.map((system) => (
        <View key={system} style={styles.group}>
          <GradingPeriodSelector system={system} value={Math.min(period, 3)} onChange={setPeriod} />
          {GRADE_BANDS.map((band) => (
            <View key={band.key} style={paint([styles.tag, { backgroundColor: band.bg }])}>
              <View style={paint([styles.dot, { backgroundColor: band.fill }])} />
              <Text style={paint([homeType.bodyStrong, { color: band.text }])}>
                {text(bandLabel(band, system))}
              </Text>
            </View>
          ))}
          {GRADE_COMPONENTS.map((component) => {
            const { bg, text: ink } = COMPONENT_TONES[component];
            return (
              <View key={component} style={paint([styles.tag, { backgroundColor: bg }])}>
                <Icon name={COMPONENT_ICONS[component]} color={ink} />
                <Text style={paint([homeType.bodyStrong, { color: ink }])}>
                  {text(componentLabel(system, component))}
                </Text>
              </View>
            );
          })}
        </View>
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { gap: space[8], padding: space[5] },
  group: { gap: space[2] },
  tag: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space[2],
    padding: space[3],
    borderRadius: radius.md,
  },
  dot: { width: space[2], height: space[2], borderRadius: radius.pill },
});
