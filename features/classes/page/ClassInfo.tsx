import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { GRADE_COMPONENTS } from '@/domain/grading/gradeComponents';
import { componentLabel } from '@/domain/grading/gradingPeriods';
import { subjectGroupInfo } from '@/domain/grading/subjectGroups';
import { Figure } from '@/presentation/Figure';
import { Heading } from '@/presentation/Heading';
import { Icon, type IconName } from '@/presentation/Icon';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { archivedNote } from '@/records/classes/archivedNote';
import type { ClassDetailModel } from '@/records/classes/classDetailModel';
import { MISSING_WEIGHTS_NOTE } from '@/records/gradebook/componentWeights';
import { Card } from '@/screenkit/cards/Card';
import { PROFILE_LABEL, SCALE_LABEL } from '../parts/gradingLabels';
import { SplitBar } from '../parts/SplitBar';

/** How a class is graded, and who can see it. */
export function ClassInfo({ of: schoolClass }: { of: ClassDetailModel }) {
  const { paint, text, format } = usePresentation();
  const { gradingSystem, gradingProfile, gradeScale, componentWeights, isArchived } = schoolClass;
  const isTerms = gradingSystem === 'terms';
  const isOwn = schoolClass.accessMode === 'teacher_managed';
  return (
    <View style={styles.section}>
      <Heading style={paint(homeType.section)}>{text('Class Info')}</Heading>
      <Card style={styles.facts}>
        <Fact
          icon="quarter"
          label="School Year"
          value={schoolClass.schoolYearLabel ?? text('Not set')}
        />
        <Fact
          icon="grading-system"
          label="Subject Group"
          value={text(subjectGroupInfo(schoolClass.subjectGroup)?.label ?? 'Not set')}
        />
        <Fact
          icon="quarter"
          label="Grading System"
          value={text(isTerms ? 'Three Terms' : 'Four Quarters')}
        />
        {isTerms && (
          <>
            <Fact
              icon="grades"
              label="Grading Profile"
              value={text(gradingProfile ? PROFILE_LABEL[gradingProfile] : 'Not set')}
            />
            <Fact
              icon="grades"
              label="Grade Conversion"
              value={text(gradeScale ? SCALE_LABEL[gradeScale] : 'Not set')}
            />
          </>
        )}
        <Figure
          label={format('Grade weights: {0}', [
            GRADE_COMPONENTS.map((component) => {
              const weight = componentWeights.weights[component];
              const share = weight === null ? text('not set') : format('{0} percent', [weight]);
              return `${text(componentLabel(gradingSystem, component))} ${share}`;
            }).join(', '),
          ])}
          style={styles.weights}
        >
          <View style={styles.fact}>
            <Icon name="grades" color={color.textSecondary} />
            <Text style={paint(homeType.meta)}>{text('Grade Weights')}</Text>
          </View>
          <SplitBar split={componentWeights.weights} system={gradingSystem} />
        </Figure>
      </Card>
      <Explanation note="Grading settings are saved with this class and determine how its scores become grades." />
      {componentWeights.missing.length > 0 && <Explanation note={MISSING_WEIGHTS_NOTE} />}
      <Card style={styles.access}>
        <Icon name="privacy" color={color.textBrand} />
        <View style={styles.grow}>
          <Text style={paint(homeType.rowTitle)}>
            {text(isOwn ? 'Teacher-Managed' : 'School-Managed')}
          </Text>
          <Explanation
            note={
              isOwn
                ? 'Private to you. No administrator can see this class or its records.'
                : 'Your school administrators can see this class while you teach it. They manage its roster.'
            }
          />
        </View>
      </Card>
      {isArchived && <Explanation note={archivedNote(schoolClass)} />}
    </View>
  );
}

function Explanation({ note }: { note: string }) {
  const { paint, text } = usePresentation();
  return <Text style={paint(homeType.body)}>{text(note)}</Text>;
}

type FactProps = { icon: IconName; label: string; value: ReactNode };

function Fact({ icon, label, value }: FactProps) {
  const { paint, text } = usePresentation();
  return (
    <Figure label={`${text(label)}: ${value}`} style={styles.fact}>
      <Icon name={icon} color={color.textSecondary} />
      <View style={styles.grow}>
        <Text style={paint(homeType.meta)}>{text(label)}</Text>
        <Text style={paint(homeType.rowTitle)}>{value}</Text>
      </View>
    </Figure>
  );
}

const styles = StyleSheet.create({
  section: { gap: space[3], paddingTop: space[8] },
  facts: { gap: space[4] },
  fact: { flexDirection: 'row', alignItems: 'center', gap: space[3] },
  grow: { flex: 1, gap: space[0.5] },
  weights: { gap: space[3] },
  access: { flexDirection: 'row', alignItems: 'flex-start', gap: space[3] },
});
