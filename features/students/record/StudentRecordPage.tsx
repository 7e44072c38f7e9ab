import { useRouter } from 'expo-router';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { periodLabel } from '@/domain/grading/gradingPeriods';
import { SeenFirst } from '@/presentation/SeenFirst';
import { layout, space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { ScreenHeader } from '@/screenkit/headers/ScreenHeader';
import { Screen } from '@/screenkit/page/Screen';
import { ScreenLargeTitle } from '@/screenkit/page/ScreenLargeTitle';
import { ScreenList } from '@/screenkit/page/ScreenList';
import { useLater } from '@/screenkit/page/useLater';
import { AttendanceRecordRow } from './AttendanceRecordRow';
import { AttendanceRecordSheet } from './AttendanceRecordSheet';
import { ClassScope } from './ClassScope';
import { GradeItemRow } from './GradeItemRow';
import { LearnerCard } from './LearnerCard';
import { NoRecords } from './NoRecords';
import { RecordPanel } from './RecordPanel';
import { RecordSkeleton } from './RecordSkeleton';
import { type RecordRow, recordKey, recordRows } from './recordRows';
import type { RecordTab } from './StudentRecordTabs';
import { StudentStarButton } from './StudentStarButton';
import type { StudentDetailModel } from './studentDetail';
import { usePinnedTabs } from './usePinnedTabs';

type StudentRecordPageProps = {
  /** The learner, without a selected class while that is being read. */
  student: StudentDetailModel;
  tab: RecordTab;
  onTab: (tab: RecordTab) => void;
  period: number;
  onPeriod: (period: number) => void;
  isChoosingClass: boolean;
  onChooseClass: () => void;
  onBack: () => void;
};

/** A learner's record in one class. */
export function StudentRecordPage({
  student,
  tab,
  onTab,
  period,
  onPeriod,
  isChoosingClass,
  onChooseClass,
  onBack,
}: StudentRecordPageProps) {
  const router = useRouter();
  const { text } = usePresentation();
  const { selectedClass, attendance } = student;
  const drawnTab = useLater(selectedClass && tab, null);
  const { changeTab, wasScrolled, onHeadLayout, listProps, inlineTabs, pinnedHeader } =
    usePinnedTabs({ tab, laterTab: drawnTab ?? tab, onTab });
  // The first frame of a tab holds what is in sight, and the rest follows at once.
  const isWhole = drawnTab === tab || wasScrolled;
  const [openedId, setOpenedId] = useState<string | null>(null);
  const opened = attendance.records.find(({ id }) => id === openedId) ?? null;
  if (openedId !== null && opened === null) setOpenedId(null);

  const system = selectedClass?.gradingSystem ?? 'quarters';
  const periodName = periodLabel(system, period);
  const grades = student.quarters.find(({ quarter }) => quarter === period) ?? null;
  const rows = selectedClass ? recordRows(tab, attendance, grades) : [];
  const isEmpty = selectedClass !== null && !rows.some((row) => 'record' in row);
  const classPage = `/classes/${selectedClass?.id ?? ''}` as const;

  const panel = (
    <SeenFirst shown={tab}>
      <RecordPanel
        tab={tab}
        isWhole={isWhole}
        student={student}
        system={system}
        period={period}
        grades={grades}
        onPeriod={onPeriod}
        onViewGrades={() => changeTab('grades')}
        onTakeAttendance={() => router.push(`${classPage}/attendance`)}
        onOpenGradebook={() => router.push(`${classPage}/grades?quarter=${period}`)}
      />
    </SeenFirst>
  );
  function drawRow(row: RecordRow) {
    switch (row.kind) {
      case 'navigation':
        return inlineTabs;
      case 'panel':
        return panel;
      case 'attendance':
        return <AttendanceRecordRow record={row.record} onOpen={setOpenedId} />;
      case 'grade':
        return <GradeItemRow item={row.record} system={system} />;
    }
  }

  return (
    <Screen
      scroll={false}
      listLargeTitle
      headerRule={false}
      pinnedHeader={pinnedHeader}
      header={
        <ScreenHeader
          title={text('Student Details')}
          // Room for the section while it is read, or the header would grow.
          barSubtitle={selectedClass?.sectionLabel ?? '\u00a0'}
          onBack={onBack}
          trailing={
            selectedClass ? (
              <StudentStarButton studentId={student.id} studentName={student.displayName} />
            ) : (
              <View style={styles.star} />
            )
          }
        />
      }
    >
      <ScreenList
        {...listProps}
        data={rows}
        keyExtractor={recordKey}
        renderItem={({ item }) => drawRow(item)}
        ItemSeparatorComponent={RowGap}
        inSight={wasScrolled ? 10 : 2}
        turn={tab}
        showsVerticalScrollIndicator={false}
        ListHeaderComponent={
          <View style={styles.head}>
            <ScreenLargeTitle />
            {selectedClass ? (
              <View style={styles.learner} onLayout={onHeadLayout}>
                <LearnerCard student={student} selectedClass={selectedClass} />
                <ClassScope
                  selectedClass={selectedClass}
                  count={student.classes.length}
                  expanded={isChoosingClass}
                  onPress={onChooseClass}
                />
              </View>
            ) : (
              <RecordSkeleton tab={tab} />
            )}
          </View>
        }
        ListFooterComponent={isEmpty ? <NoRecords tab={tab} periodName={periodName} /> : null}
      />
      <AttendanceRecordSheet record={opened} onDismiss={() => setOpenedId(null)} />
    </Screen>
  );
}

/** The gap between two rows. The tabs bring their own room. */
const RowGap = ({ leadingItem }: { leadingItem: RecordRow }) =>
  leadingItem.kind === 'navigation' ? null : <View style={styles.gap} />;

const styles = StyleSheet.create({
  head: { gap: space[4] },
  learner: { gap: space[4], paddingBottom: space[2] },
  gap: { height: space[2] },
  /** Keeps the title in its place until the star is there. */
  star: { width: layout.touchTarget },
});
