/*
 * Shows one learner's record in the class that the route names and lets the teacher switch to
 * another of the learner's classes. The route holds the choice: `showClass` loads the other
 * record, then changes `classId`, and `useStudentDetail` follows it. The tab and the open sheet
 * are state of this component.
 */
import { useLocalSearchParams, useRouter } from 'expo-router';
import { useState } from 'react';
import { ChoiceSheet } from '@/presentation/sheet/ChoiceSheet';
import { usePresentation } from '@/presentation/usePresentation';
import { EmptyState } from '@/screenkit/emptyStates/EmptyState';
import { ScreenHeader } from '@/screenkit/headers/ScreenHeader';
import { goToTab } from '@/screenkit/page/goToTab';
import { Screen } from '@/screenkit/page/Screen';
import { useBackOr } from '@/screenkit/page/useBackOr';
import { markedTitle } from './record/markedTitle';
import { StudentRecordPage } from './record/StudentRecordPage';
import type { RecordTab } from './record/StudentRecordTabs';
import { useRecordPeriod } from './record/useRecordPeriod';
import { prefetchStudentDetail, useStudentDetail } from './record/useStudentDetail';

/** The page of one learner: attendance, grades and flags in one of the teacher's classes. */
export function StudentDetails() {
  const { studentId, classId } = useLocalSearchParams<{ studentId?: string; classId?: string }>();
  const { text } = usePresentation();
  const router = useRouter();
  const back = useBackOr('/students');
  // Turns a missing or empty parameter into null, so the hook sees one form of "not given".
  const { loading, ...student } = useStudentDetail(studentId || null, classId || null);
  // Kept here and not in the page below, whose key changes with the class and remounts it; the
  // teacher stays on the same tab.
  const [tab, setTab] = useState<RecordTab>('overview');
  const { period, choosePeriod } = useRecordPeriod(student);
  const [isChoosingClass, setChoosingClass] = useState(false);
  const { selectedClass } = student;

  // The order matters: changing the route first would ask for a record that may not be loaded yet.
  async function showClass(id: string) {
    // The record so far stays until the other one can take its place.
    await prefetchStudentDetail(student.id, id);
    router.setParams({ classId: id });
  }

  // Waits for loading to end, or the notice would flash before the record arrives. While loading,
  // the page is drawn without a selected class, and the sheet is left out.
  if (!loading && !selectedClass) return <MissingStudent />;
  return (
    <>
      <StudentRecordPage
        key={`${studentId}:${classId}`}
        student={student}
        tab={tab}
        onTab={setTab}
        period={period}
        onPeriod={choosePeriod}
        isChoosingClass={isChoosingClass}
        onChooseClass={() => setChoosingClass(true)}
        onBack={back}
      />
      {selectedClass && (
        <ChoiceSheet
          visible={isChoosingClass}
          title="View Class Record"
          options={student.classes.map((each) => ({
            value: each.id,
            label: markedTitle(each, text, 'Previous'),
            nativeLabel: true,
            icon: 'classes',
          }))}
          selected={selectedClass.id}
          onSelect={(id) => void showClass(id)}
          onDismiss={() => setChoosingClass(false)}
        />
      )}
    </>
  );
}

/**
 * Both ways out lead to the Students tab rather than back through the history.
 */
function MissingStudent() {
  const openStudents = () => goToTab('/students');
  return (
    <Screen header={<ScreenHeader onBack={openStudents} backLabel="Back To Students" />}>
      <EmptyState
        placement="screen"
        illustration="student-roster"
        title="Student unavailable"
        body="This student is not available in your current workspace. Return to Students and choose a record."
        actionLabel="Back to Students"
        onAction={openStudents}
      />
    </Screen>
  );
}
