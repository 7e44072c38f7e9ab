import { useState } from 'react';
import { type LayoutChangeEvent, StyleSheet, Text, View } from 'react-native';
import { componentLabel } from '@/domain/grading/gradingPeriods';
import { useFontScale } from '@/platform/fontScale';
import { SearchField } from '@/presentation/fields/SearchField';
import { Heading } from '@/presentation/Heading';
import { ChoiceSheet } from '@/presentation/sheet/ChoiceSheet';
import { homeType } from '@/presentation/textStyles';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import type { GradeBook } from '@/records/gradebook/gradeBook';
import { FilterChips } from '@/screenkit/filters/FilterChips';
import { ListPicker } from '@/screenkit/headers/ListPicker';
import {
  type BookFind,
  type ComponentFilter,
  componentChips,
  type LearnerSort,
  SORT_LABELS,
  type StatusFilter,
  statusChips,
} from './bookRows';

type BookControlsProps = {
  book: GradeBook;
  find: BookFind;
  onFind: (changed: Partial<BookFind>) => void;
  /** Rows in the list; null while it loads. */
  shown: number | null;
  onSearchFocus: () => void;
  onLayout: (event: LayoutChangeEvent) => void;
};

/** Narrows the gradebook's list down and sorts it. */
export function BookControls({
  book,
  find,
  onFind,
  shown,
  onSearchFocus,
  onLayout,
}: BookControlsProps) {
  const { paint, text, format } = usePresentation();
  const isOfAssessments = find.view === 'assessments';
  return (
    <View style={styles.controls} onLayout={onLayout}>
      <View style={styles.heading}>
        <Heading style={paint(homeType.section)}>
          {text(isOfAssessments ? 'Assessments' : 'Student Grades')}
        </Heading>
        <Text style={paint(homeType.meta)}>
          {shown === null ? text('Updating…') : format('{0} shown', [shown])}
        </Text>
      </View>
      <SearchField
        shape="pill"
        label={isOfAssessments ? 'Search assessments' : 'Search students'}
        placeholder={text(isOfAssessments ? 'Find an assessment' : 'Student name or LRN')}
        value={find.search}
        onChangeText={(search) => onFind({ search })}
        onFocus={onSearchFocus}
      />
      {isOfAssessments ? (
        <FilterChips<ComponentFilter>
          key="component"
          scroll
          label="Assessment component"
          chips={componentChips(book)}
          value={find.component}
          onChange={(component) => onFind({ component })}
        />
      ) : (
        <>
          <FilterChips<StatusFilter>
            key="status"
            scroll
            label="Grade status"
            chips={statusChips(book)}
            value={find.status}
            onChange={(status) => onFind({ status })}
          />
          <SortPicker sort={find.sort} onSort={(sort) => onFind({ sort })} />
        </>
      )}
      {isOfAssessments && find.component !== 'all' && (
        <ComponentWeight book={book} component={find.component} />
      )}
    </View>
  );
}

type ComponentWeightProps = { book: GradeBook; component: Exclude<ComponentFilter, 'all'> };

function ComponentWeight({ book, component }: ComponentWeightProps) {
  const { paint, text, format } = usePresentation();
  const weight = book.weights[component];
  const share =
    weight === null ? text('Weight not set') : format('{0}% of the period grade', [weight]);
  return (
    <Text style={paint(homeType.body)}>
      {`${text(componentLabel(book.gradingSystem, component))} · ${share}`}
    </Text>
  );
}

const SORTS: readonly LearnerSort[] = ['name', 'high', 'low'];

function SortPicker({ sort, onSort }: { sort: LearnerSort; onSort: (sort: LearnerSort) => void }) {
  const { paint, text } = usePresentation();
  const [isOpen, setOpen] = useState(false);
  const flexBasis = PICKER_WIDTH * useFontScale();
  return (
    <View style={styles.sort}>
      <Text style={paint(homeType.label)}>{text('Sort by')}</Text>
      <View style={[styles.picker, { flexBasis }]}>
        <ListPicker
          stretch
          label="Sort students"
          value={text(SORT_LABELS[sort])}
          expanded={isOpen}
          onPress={() => setOpen(true)}
        />
      </View>
      <ChoiceSheet
        visible={isOpen}
        onDismiss={() => setOpen(false)}
        title="Sort Students"
        options={SORTS.map((value) => ({ value, label: SORT_LABELS[value] }))}
        selected={sort}
        onSelect={onSort}
      />
    </View>
  );
}

/** Shows each order in full. With large type the picker goes below its caption. */
const PICKER_WIDTH = 176;

const styles = StyleSheet.create({
  picker: { flexDirection: 'row', flexGrow: 1, maxWidth: '100%' },
  controls: { gap: space[3] },
  heading: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'baseline',
    justifyContent: 'space-between',
    gap: space[2],
  },
  sort: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    columnGap: space[3],
    rowGap: space[1.5],
  },
});
