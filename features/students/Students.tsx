/*
 * Shows the learners of the workspace as a list that can be searched, filtered, sorted and
 * refreshed. Records from `useStudentList` are sorted, then filtered, then grouped into lines for
 * the chosen layout. `chosen` holds the search and filters: the header and sheets read it at once,
 * the list through a deferred copy. One `sheet` state serves the header and `StudentSheets`, so
 * one sheet is open at a time.
 */
import { useRouter } from 'expo-router';
import { useDeferredValue, useRef, useState } from 'react';
import type { FlatList } from 'react-native';
import { useSession } from '@/backend/session/sessionStore';
import { useWindowSize } from '@/platform/window';
import { useStarredIds } from '@/records/preferences/starredStore';
import { useStudentViewStore } from '@/records/preferences/studentViewStore';
import { RoundButton } from '@/screenkit/headers/HeaderButton';
import { TabHeader } from '@/screenkit/headers/TabHeader';
import { Screen } from '@/screenkit/page/Screen';
import { ScreenList } from '@/screenkit/page/ScreenList';
import { PullRefresh } from '@/screenkit/refresh/PullRefresh';
import { useLocalRefresh } from '@/screenkit/refresh/useLocalRefresh';
import { usePullRefresh, usePullScroll } from '@/screenkit/refresh/usePullRefresh';
import { NoStudents } from './list/NoStudents';
import type { StudentListEntry } from './list/readStudentList';
import { ScrollTopButton } from './list/ScrollTopButton';
import { linesOf, STUDENT_GAP, StudentLine, type StudentLineItem } from './list/StudentLine';
import { StudentListHeader } from './list/StudentListHeader';
import { type StudentSheet, StudentSheets } from './list/StudentSheets';
import { SearchTextScope } from './list/searchText';
import {
  countLine,
  findStudents,
  NO_FILTERS,
  sortStudents,
  withinClasses,
} from './list/shownStudents';
import { useStudentList } from './list/useStudentList';
import { useOpenStudent } from './record/useOpenStudent';

/** The part of the window's height after which the list offers the way back to its top. */
const FAR_DOWN = 0.75;

/** Everybody whom the teacher teaches in the active workspace. */
export function Students() {
  const router = useRouter();
  const openRecord = useOpenStudent();
  const { height } = useWindowSize();
  const userId = useSession()?.user?.id ?? null;
  const { students, classes, addTargets, loading, error, retry } = useStudentList(userId);
  const { sort, direction, view } = useStudentViewStore();
  const starred = useStarredIds();
  const list = useRef<FlatList<StudentLineItem>>(null);
  const [chosen, setChosen] = useState(NO_FILTERS);
  const [sheet, setSheet] = useState<StudentSheet | null>(null);
  const [isFarDown, setFarDown] = useState(false);
  // Pulling down and the retry of a failed read both run the same `retry`.
  const { refreshing, refresh } = useLocalRefresh(retry);
  const { scrollY, onScroll } = usePullScroll();
  const pull = usePullRefresh({
    refreshing,
    onRefresh: refresh,
    scrollY,
    label: 'Refreshing students',
  });

  // What the teacher chooses shows at once, and the learners follow.
  const filters = withinClasses(useDeferredValue(chosen), classes);
  // From the deferred filters, so the sorting, the lines and the class a record opens in agree
  // with each other.
  const { classId } = filters;
  const sorted = sortStudents(students, sort, direction, classId);
  const shown = findStudents(sorted, filters, starred);

  // Merges into the latest state, so a search and a filter changed in quick succession don't undo
  // each other. Clearing the filters sets only `classId` and `show`, which leaves the search text
  // alone.
  const filter = (changed: Partial<typeof chosen>) =>
    setChosen((latest) => ({ ...latest, ...changed }));
  const addTo = (target: string) => router.push(`/classes/${target}/students/new`);
  // Opens the record in the filtered class or, without a class filter, in the learner's first
  // class; a learner without classes passes undefined.
  const openStudent = ({ id, classes: [first] }: StudentListEntry) =>
    void openRecord(id, classId ?? first?.id);
  // The button scrolls visibly, while a change of layout jumps, as the old offset means nothing
  // among lines of other heights.
  const toTop = (animated: boolean) => list.current?.scrollToOffset({ offset: 0, animated });

  // With exactly one class to add to, the sheet is skipped and the form opens directly. Two or
  // more open the sheet for a choice; with none the button isn't there.
  function add() {
    const [target, another] = addTargets;
    if (target && !another) addTo(target.id);
    else setSheet('add');
  }

  // While loading, the list gets no lines, so `NoStudents` stands in for it and is told to show
  // loading. It also covers a failed read, an empty workspace and filters that match nobody. The
  // count stays null until there are learners to count.
  return (
    <Screen
      scroll={false}
      shown={shown.length > 0}
      headerOverlay={pull.indicator}
      header={
        <TabHeader
          large
          translucent
          title="Students"
          trailing={
            addTargets.length > 0 && (
              <RoundButton
                icon="add-student"
                label="Add Student"
                expanded={addTargets.length > 1 ? sheet === 'add' : undefined}
                onPress={add}
              />
            )
          }
        />
      }
    >
      <SearchTextScope onSearch={(search) => filter({ search })}>
        <PullRefresh control={pull}>
          <ScreenList
            ref={list}
            data={loading ? [] : linesOf(shown, view)}
            // Each layout has heights of its own.
            keyExtractor={([{ id }]) => `${view} ${id}`}
            renderItem={({ item }) => (
              <StudentLine line={item} view={view} classId={classId} onOpen={openStudent} />
            )}
            gap={STUDENT_GAP}
            inSight={view === 'grid' ? 3 : 8}
            keyboardShouldPersistTaps="handled"
            keyboardDismissMode="on-drag"
            showsVerticalScrollIndicator={false}
            onScroll={(event) => {
              // The pull to refresh reads its position from this handler, so it has to be called
              // along with the check below.
              onScroll(event);
              // In a window 800 high, the button appears once the list has moved more than 600.
              setFarDown(event.nativeEvent.contentOffset.y > FAR_DOWN * height);
            }}
            ListHeaderComponent={
              <StudentListHeader
                filters={withinClasses(chosen, classes)}
                classes={classes}
                sheet={sheet}
                onSheet={setSheet}
                count={
                  loading || students.length === 0
                    ? null
                    : countLine(shown.length, students.length, classes.length, filters)
                }
              />
            }
            ListEmptyComponent={
              <NoStudents
                loading={loading}
                view={view}
                error={error}
                onRetry={retry}
                hasStudents={students.length > 0}
                filters={filters}
                onClearFilters={() => filter({ classId: null, show: null })}
              />
            }
          />
        </PullRefresh>
      </SearchTextScope>
      <ScrollTopButton visible={isFarDown} onPress={() => toTop(true)} />
      <StudentSheets
        open={sheet}
        onClose={() => setSheet(null)}
        classes={classes}
        addTargets={addTargets}
        filters={withinClasses(chosen, classes)}
        onFilter={filter}
        onLayout={() => toTop(false)}
        onAdd={addTo}
      />
    </Screen>
  );
}
