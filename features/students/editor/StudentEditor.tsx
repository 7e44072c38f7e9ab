import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { fullName } from '@/domain/people/learnerNames';
import { Announced } from '@/presentation/Announced';
import { Button } from '@/presentation/Button';
import { FieldAppearanceProvider } from '@/presentation/fields/fieldAppearance';
import { homeType } from '@/presentation/textStyles';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { Card } from '@/screenkit/cards/Card';
import { FormFailure } from '@/screenkit/forms/FormFailure';
import { ScreenHeader } from '@/screenkit/headers/ScreenHeader';
import { Screen } from '@/screenkit/page/Screen';
import { SkeletonGroup } from '@/screenkit/skeletons/SkeletonGroup';
import { SkeletonList } from '@/screenkit/skeletons/SkeletonList';
import { StudentAvatarEditor } from '../appearance/StudentAvatarEditor';
import { EnrollmentChangeButton } from '../roster/EnrollmentChangeButton';
import {
  type EnrollmentChangeTarget,
  StudentEnrollmentConfirmation,
} from '../roster/StudentEnrollmentConfirmation';
import { EDITING_NOTE, StudentEditorForm } from './StudentEditorForm';
import { type StudentEditorState, useStudentEditor } from './useStudentEditor';

type StudentEditorProps = { classId: string; studentId?: string };

/** Adds a learner to a class, or changes who a learner of the class is. */
export function StudentEditor({ classId, studentId }: StudentEditorProps) {
  const { text } = usePresentation();
  const editor = useStudentEditor(classId, studentId ?? null);
  const editing = studentId !== undefined;
  return (
    <FieldAppearanceProvider value="raised">
      <Screen
        navClearance={false}
        header={
          <ScreenHeader
            title={text(editing ? 'Edit Student' : 'Add Student')}
            largeTitle={editing}
            onBack={editor.leave}
            backLabel="Go Back"
          />
        }
        footer={!editor.loading && editor.isOpen && <SaveBar editor={editor} editing={editing} />}
      >
        {editor.loading ? (
          <EditorSkeleton studentId={studentId} />
        ) : editor.isOpen ? (
          <StudentEditorForm
            editing={editing}
            form={editor.form}
            errors={editor.errors}
            busy={editor.busy}
            inputs={editor.inputs}
            onChange={editor.change}
            onSubmit={editor.save}
            profile={
              editor.student && (
                <>
                  <DroppedLearner dropped={editor.dropped} busy={editor.busy} />
                  <StudentAvatarEditor
                    studentId={editor.student.id}
                    name={fullName(editor.form) || editor.student.displayName}
                    disabled={editor.busy}
                  />
                </>
              )
            }
          />
        ) : (
          <Unavailable editor={editor} />
        )}
        {editor.confirmation}
      </Screen>
    </FieldAppearanceProvider>
  );
}

type DroppedLearnerProps = { dropped: EnrollmentChangeTarget | null; busy: boolean };

/** Takes a learner back who was dropped from the class. */
function DroppedLearner({ dropped, busy }: DroppedLearnerProps) {
  const { paint, text } = usePresentation();
  const [restoring, setRestoring] = useState<EnrollmentChangeTarget | null>(null);
  return (
    <>
      {dropped && (
        <Card style={styles.dropped}>
          <Text style={paint(homeType.rowTitle)}>{text('Dropped from class')}</Text>
          <EnrollmentChangeButton isDropped disabled={busy} onPress={() => setRestoring(dropped)} />
        </Card>
      )}
      <StudentEnrollmentConfirmation target={restoring} onDismiss={() => setRestoring(null)} />
    </>
  );
}

function SaveBar({ editor, editing }: { editor: StudentEditorState; editing: boolean }) {
  return (
    <View style={styles.footer}>
      {editor.failure && <FormFailure message={editor.failure} />}
      <Button
        label={editing ? 'Save Changes' : 'Add Student'}
        variant="ink"
        loading={editor.busy}
        onPress={editor.save}
      />
    </View>
  );
}

function Unavailable({ editor }: { editor: StudentEditorState }) {
  const { paint, text } = usePresentation();
  return (
    <View style={styles.unavailable}>
      <Announced urgent>
        <Text style={paint(homeType.body)}>{text(editor.readError)}</Text>
      </Announced>
      <Button label="Back To Roster" variant="ink" icon="arrow-back" onPress={editor.leave} />
      <Button label="Check Again" variant="secondary" onPress={editor.retry} />
    </View>
  );
}

const FIELDS = [
  'First Name',
  'Middle Name',
  'Last Name',
  'Suffix',
  'LRN / School ID',
  'Birth Date',
  'Sex',
];

function EditorSkeleton({ studentId }: { studentId?: string }) {
  const { paint, text } = usePresentation();
  return (
    <SkeletonGroup label="Opening student details…" style={styles.loading}>
      {studentId && (
        <>
          <Text style={paint(homeType.body)}>{text(EDITING_NOTE)}</Text>
          <StudentAvatarEditor studentId={studentId} name="" disabled />
        </>
      )}
      <SkeletonList variant="form" fields={FIELDS} label="Opening student details…" />
    </SkeletonGroup>
  );
}

const styles = StyleSheet.create({
  footer: { gap: space[2] },
  unavailable: { gap: space[4], paddingTop: space[4] },
  loading: { gap: space[6] },
  dropped: { gap: space[3] },
});
