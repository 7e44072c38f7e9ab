import { useLocalSearchParams } from 'expo-router';
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '@/presentation/Button';
import { FieldAppearanceProvider } from '@/presentation/fields/fieldAppearance';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { EmptyState } from '@/screenkit/emptyStates/EmptyState';
import { FormFailure } from '@/screenkit/forms/FormFailure';
import { StepIntro } from '@/screenkit/forms/StepIntro';
import { ScreenHeader } from '@/screenkit/headers/ScreenHeader';
import { Screen } from '@/screenkit/page/Screen';
import { useBackOr } from '@/screenkit/page/useBackOr';
import { SkeletonList } from '@/screenkit/skeletons/SkeletonList';
import { MeetingFields } from './schedule/MeetingFields';
import type { EditableClass } from './schedule/readEditableClass';
import { type ScheduleForm, useScheduleForm } from './schedule/useScheduleForm';

/** Changes when and where a class meets. */
export function EditClass() {
  const { classId } = useLocalSearchParams<{ classId: string }>();
  const { text } = usePresentation();
  const back = useBackOr(`/classes/${classId}`);
  const form = useScheduleForm(classId);
  const { schoolClass } = form;
  return (
    <Screen
      navClearance={false}
      header={
        <ScreenHeader
          title={text('Edit Class')}
          largeTitle={false}
          onBack={back}
          backLabel="Back To Class"
        />
      }
      footer={schoolClass && <SaveBar form={form} />}
    >
      {form.loading ? (
        <SkeletonList
          variant="form"
          fields={['Meeting Days', 'Class Time', 'Room or Location']}
          label="Loading class"
        />
      ) : schoolClass ? (
        <ScheduleFields schoolClass={schoolClass} form={form} />
      ) : (
        <EmptyState
          placement="screen"
          illustration="my-classes"
          title="Class unavailable"
          body={form.readError || 'This class is not available to edit on this device.'}
          actionLabel="Try Again"
          onAction={form.retry}
        />
      )}
      {form.confirmation}
    </Screen>
  );
}

function ScheduleFields({ schoolClass, form }: { schoolClass: EditableClass; form: ScheduleForm }) {
  const { paint } = usePresentation();
  const { entries, errors, errorSpots, busy, change } = form;
  return (
    <FieldAppearanceProvider value="raised">
      <View style={styles.fields}>
        <StepIntro
          title="Class schedule"
          description="Adjust when and where this class meets."
          art="class-schedule"
        />
        <View>
          <Text style={paint(styles.name)}>{schoolClass.subjectName}</Text>
          <Text style={paint(homeType.body)}>{schoolClass.sectionName}</Text>
        </View>
        <MeetingFields
          entries={entries}
          errors={errors}
          spots={errorSpots}
          busy={busy}
          onChange={change}
        />
      </View>
    </FieldAppearanceProvider>
  );
}

function SaveBar({ form }: { form: ScheduleForm }) {
  return (
    <View style={styles.footer}>
      {form.failure && <FormFailure message={form.failure} />}
      <Button
        label="Save Changes"
        variant="ink"
        loading={form.busy}
        disabled={!form.isChanged}
        onPress={form.save}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  fields: { gap: space[6], paddingTop: space[3] },
  name: { ...homeType.className, color: color.textPrimary },
  footer: { gap: space[2] },
});
