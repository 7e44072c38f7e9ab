import { useRef } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { formatLRN } from '@/domain/people/lrn';
import { dateFromKey } from '@/domain/schedule/calendarPages';
import type { AppLanguage } from '@/localisation/devicePreferencesStore';
import { localizedDateFormat } from '@/localisation/locale';
import { useWindowSize } from '@/platform/window';
import { Button } from '@/presentation/Button';
import { hairline, hairlineAbove } from '@/presentation/cardParts';
import { Heading } from '@/presentation/Heading';
import { Sheet } from '@/presentation/sheet/Sheet';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { radius, space } from '@/presentation/tokens/sizes';
import { useIsLargeType } from '@/presentation/useIsLargeType';
import { usePresentation } from '@/presentation/usePresentation';
import { EnrollmentChangeButton } from '../roster/EnrollmentChangeButton';
import type { StudentClassContext, StudentDetailModel } from './studentDetail';

const DAY = localizedDateFormat({ month: 'short', day: 'numeric', year: 'numeric' });

const writeDay = (key: string, language: AppLanguage) =>
  DAY.format(dateFromKey(key.slice(0, 10)), language);

const MOST_OF_WINDOW = 0.62;

type StudentInfoSheetProps = {
  visible: boolean;
  student: StudentDetailModel;
  onDismiss: () => void;
  /** Both are left out where the teacher may not change the learner. */
  onEdit?: () => void;
  onEnrollmentChange?: () => void;
};

/** All that is stored about a learner and their place in the class. */
export function StudentInfoSheet({
  visible,
  student,
  onDismiss,
  onEdit,
  onEnrollmentChange,
}: StudentInfoSheetProps) {
  const { height } = useWindowSize();
  /** What opens something else waits until the sheet is gone. */
  const afterwards = useRef<(() => void) | null>(null);
  const leaveFor = (action: () => void) => () => {
    afterwards.current = action;
    onDismiss();
  };
  return (
    <Sheet
      visible={visible}
      title="Student Details"
      onDismiss={onDismiss}
      onClosed={() => {
        const action = afterwards.current;
        afterwards.current = null;
        action?.();
      }}
      footer={onEdit && <Button label="Edit Student" variant="ink" onPress={leaveFor(onEdit)} />}
    >
      {(bottomPadding) => (
        <ScrollView
          showsVerticalScrollIndicator={false}
          style={{ maxHeight: height * MOST_OF_WINDOW }}
          contentContainerStyle={[styles.body, { paddingBottom: bottomPadding + space[2] }]}
        >
          <PersonalInformation student={student} />
          <ClassRecord of={student.selectedClass} />
          {onEnrollmentChange && student.selectedClass && (
            <EnrollmentChangeButton
              isDropped={student.selectedClass.droppedAt !== null}
              onPress={leaveFor(onEnrollmentChange)}
            />
          )}
        </ScrollView>
      )}
    </Sheet>
  );
}

function PersonalInformation({ student }: { student: StudentDetailModel }) {
  const { paint, text, dateText } = usePresentation();
  const { firstName, middleName, lastName, suffix, sex, birthdate, lrn } = student;
  const notSet = text('Not set');
  const fields = {
    'Given name': firstName,
    'Middle name': middleName || notSet,
    'Family name': lastName,
    Suffix: suffix || notSet,
    Sex: sex ? text(sex === 'F' ? 'Female' : 'Male') : notSet,
    'Date of birth': birthdate ? dateText(writeDay, birthdate) : notSet,
  };
  return (
    <View style={styles.section}>
      <Heading style={paint(homeType.cardTitle)}>{text('Personal information')}</Heading>
      <View style={paint(styles.panel)}>
        <View style={styles.fields}>
          {Object.entries(fields).map(([label, value]) => (
            <Field key={label} label={label} value={value} />
          ))}
        </View>
        <View style={paint(hairline)} />
        <Field label="Learner Reference Number" value={formatLRN(lrn)} />
      </View>
    </View>
  );
}

function Field({ label, value }: { label: string; value: string }) {
  const { paint, text } = usePresentation();
  const isWide = useIsLargeType();
  return (
    <View style={[styles.field, { flexBasis: isWide ? '100%' : '43%' }]}>
      <Text style={paint(homeType.quoteNote)}>{text(label)}</Text>
      <Text selectable style={paint(homeType.control)}>
        {value}
      </Text>
    </View>
  );
}

function ClassRecord({ of: place }: { of: StudentClassContext | null }) {
  const { paint, text, format, dateText } = usePresentation();
  const notSet = text('Not set');
  const notEnrolled = text('Not enrolled');
  const status =
    place &&
    (place.droppedAt
      ? format('Left class {0}', [dateText(writeDay, place.droppedAt)])
      : format('Active since {0}', [dateText(writeDay, place.enrolledAt)]));
  const rows = {
    Subject: place?.subjectName ?? notEnrolled,
    Section: place?.sectionLabel ?? notEnrolled,
    'School year': place?.schoolYearLabel ?? notSet,
    Schedule: place?.schedule ?? notSet,
    Room: place?.room?.trim() || notSet,
    Status: status ?? notEnrolled,
  };
  return (
    <View style={styles.section}>
      <Heading style={paint(homeType.cardTitle)}>{text('Class record')}</Heading>
      <View>
        {Object.entries(rows).map(([label, value], index) => (
          <View key={label} style={paint([styles.row, index > 0 && hairlineAbove])}>
            <Text style={paint(homeType.label)}>{text(label)}</Text>
            <Text selectable style={paint([homeType.control, styles.value])}>
              {value}
            </Text>
          </View>
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  body: { gap: space[5], paddingHorizontal: space[5], paddingTop: space[2] },
  section: { gap: space[3] },
  panel: {
    gap: space[3],
    padding: space[4],
    borderRadius: radius.lg,
    backgroundColor: color.surfacePage,
  },
  fields: { flexDirection: 'row', flexWrap: 'wrap', columnGap: space[3], rowGap: space[3] },
  field: { flexGrow: 1, gap: space[0.5] },
  row: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    gap: space[4],
    paddingVertical: space[2.5],
  },
  value: { flexShrink: 1, textAlign: 'right' },
});
