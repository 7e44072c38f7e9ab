import { useRouter } from 'expo-router';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { periodLabel } from '@/domain/grading/gradingPeriods';
import { StarButton } from '@/features/classes/record/StarButton';
import { SeenFirst } from '@/presentation/SeenFirst';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { starId } from '@/records/preferences/starredStore';
import { ScreenHeader } from '@/screenkit/headers/ScreenHeader';
import { Screen } from '@/screenkit/page/Screen';
import { ScreenLargeTitle } from '@/screenkit/page/ScreenLargeTitle';
import { ScreenList } from '@/screenkit/page/ScreenList';
import { AttendancePanel, AttendanceRecordRow } from './AttendancePanel';
import { AttendanceRecordSheet } from './AttendanceRecordSheet';
import { ClassScope } from './ClassScope';
import { GradeItemRow } from './GradeItemRow';
import { GradesPanel } from './GradesPanel';
import { LearnerCard } from './LearnerCard';
import { NoRecords } from './NoRecords';
import { OverviewPanel } from './OverviewPanel';
import { type RecordRow, recordKey, recordRows } from './recordRows';
import type { RecordTab } from './StudentRecordTabs';
import type { StudentClassContext, StudentDetailModel } from './studentDetail';
import { usePinnedTabs } from './usePinnedTabs';

type StudentRecordPageProps = {
  student: StudentDetailModel;
  selectedClass: StudentClassContext;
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
  selectedClass,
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
  const { changeTab, onHeadLayout, listProps, inlineTabs, pinnedHeader } = usePinnedTabs(
    tab,
    onTab,
  );
  const [openedId, setOpenedId] = useState<string | null>(null);
  const opened = student.attendance.records.find(({ id }) => id === openedId) ?? null;
  if (openedId !== null && opened === null) setOpenedId(null);

  const system = selectedClass.gradingSystem;
  const periodName = periodLabel(system, period);
  const grades = student.quarters.find(({ quarter }) => quarter === period) ?? null;
  const rows = recordRows(tab, student.attendance, grades);
  const hasRecords = rows.some((row) => 'record' in row);
  const classPage = `/classes/${selectedClass.id}` as const;

  const panels = {
    overview: () => (
      <OverviewPanel
        student={student}
        periodName={periodName}
        grades={grades}
        onViewGrades={() => changeTab('grades')}
        onTakeAttendance={() => router.push(`${classPage}/attendance`)}
        onOpenGradebook={() => router.push(`${classPage}/grades?quarter=${period}`)}
      />
    ),
    attendance: () => <AttendancePanel attendance={student.attendance} />,
    grades: () => (
      <GradesPanel system={system} period={period} grades={grades} onPeriodChange={onPeriod} />
    ),
  };
  function drawRow(row: RecordRow) {
    switch (row.kind) {
      case 'navigation':
        return inlineTabs;
      case 'panel':
        return <SeenFirst shown={tab}>{panels[tab]()}</SeenFirst>;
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
          barSubtitle={selectedClass.sectionLabel}
          onBack={onBack}
          trailing={<StarButton id={starId('student', student.id)} name={student.displayName} />}
        />
      }
    >
      <ScreenList
        {...listProps}
        data={rows}
        keyExtractor={recordKey}
        renderItem={({ item }) => drawRow(item)}
        ItemSeparatorComponent={RowGap}
        showsVerticalScrollIndicator={false}
        ListHeaderComponent={
          <View style={styles.head} onLayout={onHeadLayout}>
            <ScreenLargeTitle />
            <LearnerCard student={student} selectedClass={selectedClass} />
            <ClassScope
              selectedClass={selectedClass}
              count={student.classes.length}
              expanded={isChoosingClass}
              onPress={onChooseClass}
            />
          </View>
        }
        ListFooterComponent={hasRecords ? null : <NoRecords tab={tab} periodName={periodName} />}
      />
      <AttendanceRecordSheet record={opened} onDismiss={() => setOpenedId(null)} />
    </Screen>
  );
}

/** The tabs bring their own room. */
const RowGap = ({ leadingItem }: { leadingItem: RecordRow }) =>
  leadingItem.kind === 'navigation' ? null : <View style={styles.gap} />;

const styles = StyleSheet.create({
  head: { gap: space[4], paddingBottom: space[2] },
  gap: { height: space[2] },
});
