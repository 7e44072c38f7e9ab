import { StyleSheet } from 'react-native';
import { SearchField } from '@/presentation/fields/SearchField';
import { SeenFirst } from '@/presentation/SeenFirst';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import type { MarkTally } from '@/records/drafts/attendanceDraftStore';
import { FilterChips } from '@/screenkit/filters/FilterChips';
import { filterChips, type RosterFilter } from './rosterFilter';

type FindLearnersProps = {
  search: string;
  onSearch: (text: string) => void;
  filter: RosterFilter;
  onFilter: (filter: RosterFilter) => void;
  counts: MarkTally;
  /** How many learners are on the roster. */
  total: number;
};

/** Narrows the class list down by name, number and mark. */
export function FindLearners({
  search,
  onSearch,
  filter,
  onFilter,
  counts,
  total,
}: FindLearnersProps) {
  const { text } = usePresentation();
  return (
    // It moves up to where the button was that marks the rest, and a keyboard would come up.
    <SeenFirst shown={counts.counted === total} style={styles.controls}>
      <SearchField
        shape="pill"
        label="Search students"
        placeholder={text('Search by name or ID')}
        value={search}
        onChangeText={onSearch}
      />
      <FilterChips
        scroll
        label="Show students"
        chips={filterChips(counts, total)}
        value={filter}
        onChange={onFilter}
      />
    </SeenFirst>
  );
}

const styles = StyleSheet.create({
  controls: { gap: space[2.5] },
});
