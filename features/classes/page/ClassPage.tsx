import { useRouter } from 'expo-router';
import { useRef, useState } from 'react';
import { type FlatList, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { currentPeriod } from '@/domain/grading/gradingPeriods';
import { useOpenStudent } from '@/features/students/record/useOpenStudent';
import { systemClock } from '@/platform/clock';
import { useReduceMotion } from '@/platform/reduceMotion';
import { space } from '@/presentation/tokens/sizes';
import { DOUBLE_TAP_MS } from '@/presentation/useSeen';
import { archivedNote } from '@/records/classes/archivedNote';
import type { ClassDetailModel, ClassRosterEntry } from '@/records/classes/classDetailModel';
import { Screen } from '@/screenkit/page/Screen';
import { ScreenList } from '@/screenkit/page/ScreenList';
import { AfterFirstPaint, useAfterFirstPaint } from '@/screenkit/page/useAfterFirstPaint';
import { ClassRecordActions } from '../record/ClassRecordActions';
import { ClassHeader } from './ClassHeader';
import { ClassInfo } from './ClassInfo';
import { ClassTop } from './ClassTop';
import { findLearners, type LearnerFilter } from './findLearners';
import { NoLearners } from './NoLearners';
import { RosterHeader } from './RosterHeader';
import { RosterRow } from './RosterRow';
import { isRiskChecked } from './spokenTiles';
import { useAddBelowTitle } from './useAddBelowTitle';
import { useArchiveClass } from './useArchiveClass';

type ClassPageProps = { classId: string; schoolClass: ClassDetailModel; onBack: () => void };

/** Everything about one class, and the ways to record for it. */
export function ClassPage({ classId, schoolClass, onBack }: ClassPageProps) {
  const router = useRouter();
  const openStudent = useOpenStudent();
  const openLearner = (studentId: string) => void openStudent(studentId, classId);
  const { bottom } = useSafeAreaInsets();
  const [period] = useState(() => currentPeriod(schoolClass.gradingSystem));
  const archive = useArchiveClass(classId);
  // The card's flight begins with the page's first frame, which therefore holds its top alone.
  const isPainted = useAfterFirstPaint();
  const isWhole = useReduceMotion() || isPainted;

  const list = useRef<FlatList<ClassRosterEntry>>(null);
  const { isBelow, places, place } = useAddBelowTitle();
  const collapseAt = useRef(Number.POSITIVE_INFINITY);
  const [query, setQuery] = useState('');
  const [filter, setFilter] = useState<LearnerFilter>('all');
  const [leaps, setLeaps] = useState(0);

  const { isArchived, canManageRoster, roster } = schoolClass;
  const visible = findLearners(roster, query, filter);
  const flagged = roster.filter(({ flag }) => flag !== null).length;
  const page = `/classes/${classId}` as const;
  const addStudent = canManageRoster ? () => router.push(`${page}/students/new`) : undefined;

  function scrollToRoster() {
    setLeaps((count) => count + 1);
    const { column, roster: top } = places.current;
    list.current?.scrollToOffset({ offset: Math.max(0, column + top), animated: true });
  }
  function showLearners(wanted: LearnerFilter) {
    setQuery('');
    setFilter(wanted);
  }

  return (
    <Screen
      scroll={false}
      listLargeTitle
      titleCollapseAt={() => collapseAt.current}
      navClearance={false}
      shown={`${visible.length > 0} ${leaps}`}
      header={
        <ClassHeader
          classId={classId}
          schoolClass={schoolClass}
          onBack={onBack}
          onAddStudent={addStudent}
          onArchive={archive.ask}
          isArchiving={archive.busy}
        />
      }
    >
      <ScreenList
        ref={list}
        data={isWhole ? visible : []}
        keyExtractor={({ id }) => id}
        renderItem={({ item }) => <RosterRow student={item} onOpen={openLearner} />}
        gap={space[2.5]}
        keyboardShouldPersistTaps="handled"
        keyboardDismissMode="on-drag"
        showsVerticalScrollIndicator={false}
        // No more are in sight when the page opens; the others follow at once.
        inSight={1}
        maxToRenderPerBatch={12}
        windowSize={7}
        onLayout={({ nativeEvent }) => place({ height: nativeEvent.layout.height })}
        contentContainerStyle={{ paddingBottom: bottom + (isArchived ? 32 : 112) }}
        ListHeaderComponent={
          <ClassTop
            classId={classId}
            schoolClass={schoolClass}
            period={period}
            onShowFlagged={() => {
              showLearners('flagged');
              scrollToRoster();
            }}
            onNameBottom={(nameBottom) => {
              collapseAt.current = places.current.column + nameBottom;
            }}
            onLayout={({ nativeEvent }) => place({ column: nativeEvent.layout.y })}
          >
            {isWhole && (
              <View onLayout={({ nativeEvent }) => place({ roster: nativeEvent.layout.y })}>
                <RosterHeader
                  total={roster.length}
                  visible={visible.length}
                  query={query}
                  onQuery={setQuery}
                  filter={filter}
                  onFilter={setFilter}
                  flagged={flagged}
                  onAdd={addStudent}
                  isAddBelow={isBelow}
                  // A second tap beside the field would close the keyboard again.
                  onSearchFocus={() => systemClock.after(DOUBLE_TAP_MS, scrollToRoster)}
                />
              </View>
            )}
          </ClassTop>
        }
        ListEmptyComponent={
          isWhole ? (
            <NoLearners
              hasLearners={roster.length > 0}
              query={query}
              filter={filter}
              riskChecked={isRiskChecked(schoolClass)}
              onAdd={addStudent}
              archivedNote={isArchived ? archivedNote(schoolClass) : undefined}
              onShowAll={() => showLearners('all')}
            />
          ) : null
        }
        ListFooterComponent={
          isWhole ? (
            <AfterFirstPaint>
              <ClassInfo of={schoolClass} />
            </AfterFirstPaint>
          ) : null
        }
      />
      {!isArchived && (
        <ClassRecordActions
          hasStudents={roster.length > 0}
          onAttendance={() => router.push(`${page}/attendance`)}
          onAssessment={() => router.push(`${page}/items/new?quarter=${period}`)}
        />
      )}
      {archive.question}
    </Screen>
  );
}
