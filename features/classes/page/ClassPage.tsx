import { useRouter } from 'expo-router';
import { useRef, useState } from 'react';
import { type FlatList, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { dateFromKey } from '@/domain/schedule/calendarPages';
import { dateKey } from '@/domain/schedule/dateKeys';
import { useOpenStudent } from '@/features/students/record/useOpenStudent';
import { useNow } from '@/localisation/useNow';
import { useReduceMotion } from '@/platform/reduceMotion';
import { space } from '@/presentation/tokens/sizes';
import type { ClassDetailModel, ClassRosterEntry } from '@/records/classes/classDetailModel';
import { currentPeriod } from '@/records/classes/useClassDetail';
import { starId } from '@/records/preferences/starredStore';
import { useWeekCalendar } from '@/records/school/schoolCalendar';
import type { MoreMenuItem } from '@/screenkit/headers/MoreMenuRow';
import { ScreenHeader } from '@/screenkit/headers/ScreenHeader';
import { Screen } from '@/screenkit/page/Screen';
import { ScreenList } from '@/screenkit/page/ScreenList';
import { AfterFirstPaint, useAfterFirstPaint } from '@/screenkit/page/useAfterFirstPaint';
import { StarButton } from '@/screenkit/stars/StarButton';
import { ClassRecordActions } from '../record/ClassRecordActions';
import { classToday } from '../today/classToday';
import { timeContext } from '../today/todayTexts';
import { ClassHero } from './ClassHero';
import { ClassInfo } from './ClassInfo';
import { ClassTiles } from './ClassTiles';
import { findLearners, type LearnerFilter } from './findLearners';
import { NoLearners } from './NoLearners';
import { RosterHeader } from './RosterHeader';
import { RosterRow } from './RosterRow';
import { isRiskChecked } from './spokenTiles';
import { TodayCard } from './TodayCard';
import { useAddBelowTitle } from './useAddBelowTitle';
import { useArchiveClass } from './useArchiveClass';

const TOP = space[2];

type ClassPageProps = { classId: string; schoolClass: ClassDetailModel; onBack: () => void };

/** Everything about one class, and the ways to record for it. */
export function ClassPage({ classId, schoolClass, onBack }: ClassPageProps) {
  const router = useRouter();
  const openStudent = useOpenStudent();
  const openLearner = (studentId: string) => void openStudent(studentId, classId);
  const { bottom } = useSafeAreaInsets();
  const now = useNow();
  const today = dateFromKey(dateKey(now));
  const { data: calendar } = useWeekCalendar(schoolClass.schoolId, schoolClass.schoolYearId, [
    today,
  ]);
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

  const { isArchived, canManageRoster, roster } = schoolClass;
  const isOwn = schoolClass.accessMode === 'teacher_managed';
  const status = classToday(schoolClass, now, calendar);
  const visible = findLearners(roster, query, filter);
  const flagged = roster.filter(({ flag }) => flag !== null).length;
  const page = `/classes/${classId}` as const;
  const addStudent = canManageRoster ? () => router.push(`${page}/students/new`) : undefined;

  function scrollToRoster() {
    const { column, roster: top } = places.current;
    list.current?.scrollToOffset({ offset: Math.max(0, column + top), animated: true });
  }
  function showLearners(wanted: LearnerFilter) {
    setQuery('');
    setFilter(wanted);
  }

  const actions: MoreMenuItem[] = [];
  if (addStudent) {
    actions.push(
      { label: 'Add Student', icon: 'add-student', onPress: addStudent },
      {
        label: 'Manage Enrollments',
        icon: 'roster',
        onPress: () => router.push(`${page}/students/manage`),
      },
    );
  }
  if (isOwn) {
    actions.push({
      label: isArchived ? 'Restore Class' : 'Archive Class',
      icon: isArchived ? 'unarchive' : 'archive',
      tone: isArchived ? undefined : 'danger',
      disabled: archive.busy,
      afterDismiss: true,
      onPress: () => archive.ask(!isArchived),
    });
  }

  return (
    <Screen
      scroll={false}
      listLargeTitle
      titleCollapseAt={() => collapseAt.current}
      navClearance={false}
      shown={visible.length > 0}
      header={
        <ScreenHeader
          title={schoolClass.subjectName}
          barSubtitle={schoolClass.sectionLabel}
          onBack={onBack}
          secondaryAction={
            <StarButton id={starId('class', classId)} name={schoolClass.subjectName} />
          }
          moreMenu={actions}
          moreLabel="Class Actions"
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
        initialNumToRender={1}
        maxToRenderPerBatch={12}
        windowSize={7}
        onLayout={({ nativeEvent }) => place({ height: nativeEvent.layout.height })}
        contentContainerStyle={{ paddingBottom: bottom + (isArchived ? 32 : 112) }}
        ListHeaderComponent={
          <View
            style={styles.column}
            onLayout={({ nativeEvent }) => place({ column: nativeEvent.layout.y })}
          >
            <ClassHero
              classId={classId}
              group={schoolClass.subjectGroup}
              subjectName={schoolClass.subjectName}
              subjectCode={schoolClass.subjectCode}
              sectionLabel={schoolClass.sectionLabel}
              startTime={schoolClass.startTime}
              endTime={schoolClass.endTime}
              meetingDays={schoolClass.meetingDays}
              room={schoolClass.room}
              timeContext={timeContext(status)}
              onNameBottom={(nameBottom) => {
                collapseAt.current = places.current.column + TOP + nameBottom;
              }}
            />
            <ClassTiles
              classId={classId}
              schoolClass={schoolClass}
              period={period}
              onShowFlagged={() => {
                showLearners('flagged');
                scrollToRoster();
              }}
            />
            <TodayCard
              today={status}
              now={now}
              size={schoolClass.size}
              marked={schoolClass.markedToday}
              counts={{
                present: schoolClass.presentToday,
                late: schoolClass.lateToday,
                absent: schoolClass.absentToday,
                excused: schoolClass.excusedToday,
              }}
              archived={isArchived}
            />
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
                  onSearchFocus={scrollToRoster}
                />
              </View>
            )}
          </View>
        }
        ListEmptyComponent={
          isWhole ? (
            <NoLearners
              hasLearners={roster.length > 0}
              query={query}
              filter={filter}
              riskChecked={isRiskChecked(schoolClass)}
              onAdd={addStudent}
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

const styles = StyleSheet.create({
  column: { gap: space[5], paddingTop: TOP, paddingBottom: space[4] },
});
