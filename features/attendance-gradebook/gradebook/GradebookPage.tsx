import { useRouter } from 'expo-router';
import { useDeferredValue, useRef, useState } from 'react';
import { type FlatList, StyleSheet, View } from 'react-native';
import { periodLabel } from '@/domain/grading/gradingPeriods';
import { systemClock } from '@/platform/clock';
import { useReduceMotion } from '@/platform/reduceMotion';
import { space } from '@/presentation/tokens/sizes';
import { DOUBLE_TAP_MS } from '@/presentation/useSeen';
import type { ClassDetailModel } from '@/records/classes/classDetailModel';
import type { GradeBook } from '@/records/gradebook/gradeBook';
import { HeaderButton } from '@/screenkit/headers/HeaderButton';
import { ScreenHeader } from '@/screenkit/headers/ScreenHeader';
import { Note } from '@/screenkit/notices/Note';
import { Screen } from '@/screenkit/page/Screen';
import { ScreenList } from '@/screenkit/page/ScreenList';
import { SkeletonList } from '@/screenkit/skeletons/SkeletonList';
import { useItemSheetsAhead } from '../scoring/useItemSheet';
import { BookControls } from './BookControls';
import { type BookFind, type BookRow, bookRows, rowKey } from './bookRows';
import { EmptyBook } from './EmptyBook';
import { GradebookAssessment } from './GradebookAssessment';
import { GradebookStudent } from './GradebookStudent';
import { GradebookTop } from './GradebookTop';
import { LearnerGradeSheet } from './LearnerGradeSheet';

type GradebookPageProps = {
  classId: string;
  schoolClass: ClassDetailModel;
  book: GradeBook;
  loading: boolean;
  period: number;
  onPeriod: (period: number) => void;
  onBack: () => void;
};

/** The assessments and grades of a class in one grading period. */
export function GradebookPage({
  classId,
  schoolClass,
  book,
  loading,
  period,
  onPeriod,
  onBack,
}: GradebookPageProps) {
  const router = useRouter();
  const reducesMotion = useReduceMotion();
  const { gradingSystem: system, isArchived } = schoolClass;
  const [find, setFind] = useState<BookFind>({
    view: 'assessments',
    component: 'all',
    status: 'all',
    search: '',
    sort: 'name',
  });
  const [openedId, setOpenedId] = useState<string | null>(null);
  const list = useRef<FlatList<BookRow>>(null);
  const controlsTop = useRef(0);
  // The control that was pressed answers at once, and the list a moment later.
  const listed = useDeferredValue(find);
  const rows = loading ? [] : bookRows(book, listed);
  const hasRecords = find.view === 'assessments' ? book.total > 0 : book.rosterSize > 0;
  const periodName = periodLabel(system, period);

  useItemSheetsAhead(classId, period);

  const narrow = (changed: Partial<BookFind>) => setFind((latest) => ({ ...latest, ...changed }));
  const add = () => router.push(`/classes/${classId}/items/new?quarter=${period}`);

  const scrollToControls = () =>
    list.current?.scrollToOffset({ offset: controlsTop.current, animated: !reducesMotion });

  return (
    <Screen
      scroll={false}
      listLargeTitle
      headerRule={false}
      navClearance={false}
      // A short list lets the page slip down.
      shown={`${listed.component} ${listed.status}`}
      header={
        <ScreenHeader
          title={schoolClass.subjectName}
          barSubtitle={schoolClass.sectionLabel}
          onBack={onBack}
          backLabel="Back to Class Details"
          trailing={!isArchived && <HeaderButton icon="add" label="Add Assessment" onPress={add} />}
        />
      }
    >
      <ScreenList
        ref={list}
        data={rows}
        keyExtractor={rowKey}
        renderItem={({ item: row }) =>
          row.kind === 'assessment' ? (
            <GradebookAssessment
              item={row.record}
              system={system}
              archived={isArchived}
              onOpen={(itemId) => router.push(`/classes/${classId}/items/${itemId}`)}
            />
          ) : (
            <GradebookStudent
              row={row.record}
              system={system}
              onOpen={({ id }) => setOpenedId(id)}
            />
          )
        }
        gap={space[3]}
        // The summary fills the screen at first.
        inSight={2}
        keyboardShouldPersistTaps="handled"
        keyboardDismissMode="on-drag"
        ListHeaderComponent={
          <GradebookTop
            schoolClass={schoolClass}
            book={book}
            loading={loading}
            period={period}
            onPeriod={onPeriod}
            view={find.view}
            onView={(view) => narrow({ view, search: '' })}
          >
            {hasRecords && (
              <BookControls
                book={book}
                find={find}
                onFind={narrow}
                shown={loading ? null : rows.length}
                onLayout={({ nativeEvent }) => {
                  controlsTop.current = nativeEvent.layout.y;
                }}
                // A second tap beside the field would close the keyboard again.
                onSearchFocus={() => systemClock.after(DOUBLE_TAP_MS, scrollToControls)}
              />
            )}
          </GradebookTop>
        }
        ListEmptyComponent={
          loading ? (
            <BookSkeleton view={find.view} />
          ) : (
            <EmptyBook
              book={book}
              find={listed}
              periodName={periodName}
              isArchived={isArchived}
              onFind={narrow}
              onAdd={add}
            />
          )
        }
        ListFooterComponent={hasRecords ? <GradeNote /> : null}
      />
      <LearnerGradeSheet
        row={book.learners.find(({ id }) => id === openedId) ?? null}
        system={system}
        periodName={periodName}
        onDismiss={() => setOpenedId(null)}
        onOpenRecord={(studentId) => router.push(`/students/${studentId}?classId=${classId}`)}
      />
    </Screen>
  );
}

function BookSkeleton({ view }: Pick<BookFind, 'view'>) {
  return view === 'assessments' ? (
    <SkeletonList variant="assessment" count={3} label="Loading grades" />
  ) : (
    <SkeletonList variant="row" count={3} label="Loading student grades" />
  );
}

function GradeNote() {
  return (
    <View style={styles.note}>
      <Note>
        Blank scores stay unscored; recorded zeroes count. Grades appear when evidence is available
        in every required component.
      </Note>
    </View>
  );
}

const styles = StyleSheet.create({ note: { paddingTop: space[4] } });
