import { StyleSheet, Text, View } from 'react-native';
import { Announced } from '@/presentation/Announced';
import { Figure } from '@/presentation/Figure';
import { SearchField } from '@/presentation/fields/SearchField';
import { homeType } from '@/presentation/textStyles';
import { field } from '@/presentation/tokens/field';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { classTitle } from '@/records/classes/classTitle';
import type { SortDirection } from '@/records/preferences/listView';
import { type StudentSortKey, useStudentViewStore } from '@/records/preferences/studentViewStore';
import { RoundButton } from '@/screenkit/headers/HeaderButton';
import { ListFilterBar } from '@/screenkit/headers/ListFilterBar';
import type { StudentClassRef } from './readStudentList';
import { FILTERS, type StudentSheet } from './StudentSheets';
import { useSearchText } from './searchText';
import type { StudentFilters } from './shownStudents';
import { useSearchOnArrival } from './useSearchOnArrival';

type StudentListHeaderProps = {
  filters: StudentFilters;
  classes: readonly StudentClassRef[];
  sheet: StudentSheet | null;
  onSheet: (sheet: StudentSheet) => void;
  /** How many learners are shown, in English; null while there are none to count. */
  count: string | null;
};

/** Stands above the learners: the search, the filters and how many are left. */
export function StudentListHeader(props: StudentListHeaderProps) {
  const { filters, classes, sheet, onSheet, count } = props;
  const { paint, text, format } = usePresentation();
  const view = useStudentViewStore((state) => state.view);
  const schoolClass = classes.find(({ id }) => id === filters.classId);
  const shown = FILTERS.find(({ value }) => value === filters.show);
  return (
    <View style={styles.header}>
      <View style={styles.searchRow}>
        <StudentSearch />
        <RoundButton
          icon="filter-options"
          label={
            shown ? format('Filter Students, showing {0}', [text(shown.label)]) : 'Filter Students'
          }
          dot={shown !== undefined}
          expanded={sheet === 'show'}
          onPress={() => onSheet('show')}
        />
      </View>
      <ListFilterBar
        pickerName="Class"
        pickerLabel={schoolClass ? classTitle(schoolClass) : text('All Classes')}
        pickerOpen={sheet === 'class'}
        onPicker={() => onSheet('class')}
        stretch
        onSort={() => onSheet('sort')}
        onView={() => onSheet('view')}
        viewIcon={`view-${view}`}
      />
      {count && (
        <View style={styles.countLine}>
          <Announced style={styles.count}>
            <Text style={paint(homeType.meta)}>{count}</Text>
          </Announced>
          <OrderWord />
        </View>
      )}
    </View>
  );
}

function StudentSearch() {
  const { text } = usePresentation();
  const search = useSearchText();
  const field = useSearchOnArrival();
  return (
    <SearchField
      ref={field}
      shape="pill"
      label="Search students by name, LRN, section or class"
      placeholder={text('Search')}
      value={search.text}
      onChangeText={search.change}
      style={styles.search}
    />
  );
}

function OrderWord() {
  const { paint, format } = usePresentation();
  const { sort, direction } = useStudentViewStore();
  const { shown, spoken } = orderWords(sort, direction);
  return (
    <Figure label={format('Order: {0}', [spoken])}>
      <Text style={paint(homeType.meta)}>{shown}</Text>
    </Figure>
  );
}

function orderWords(sort: StudentSortKey, direction: SortDirection) {
  const isAscending = direction === 'asc';
  if (sort === 'flags') {
    return isAscending
      ? { shown: 'Fewest First', spoken: 'fewest flags first' }
      : { shown: 'Most First', spoken: 'most flags first' };
  }
  return isAscending ? { shown: 'A–Z', spoken: 'A to Z' } : { shown: 'Z–A', spoken: 'Z to A' };
}

const styles = StyleSheet.create({
  // The list's top edge would cut off the ring of the focused field.
  header: { paddingTop: field.ringWidth, paddingBottom: space[4] },
  searchRow: { flexDirection: 'row', alignItems: 'center', gap: space[3] },
  search: { flex: 1 },
  countLine: { flexDirection: 'row', flexWrap: 'wrap', gap: space[3], marginTop: space[4] },
  count: { flexGrow: 1, maxWidth: '100%' },
});
