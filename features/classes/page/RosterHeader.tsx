import { StyleSheet, Text, View } from 'react-native';
import { Button } from '@/presentation/Button';
import { SearchField } from '@/presentation/fields/SearchField';
import { Heading } from '@/presentation/Heading';
import { homeType } from '@/presentation/textStyles';
import { layout, space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { FilterChips } from '@/screenkit/filters/FilterChips';
import { AfterFirstPaint } from '@/screenkit/page/useAfterFirstPaint';
import type { LearnerFilter } from './findLearners';

type RosterHeaderProps = {
  total: number;
  visible: number;
  query: string;
  onQuery: (query: string) => void;
  filter: LearnerFilter;
  onFilter: (filter: LearnerFilter) => void;
  flagged: number;
  onAdd?: () => void;
  /** The button for it stands below the title, not beside it. */
  isAddBelow: boolean;
  onSearchFocus: () => void;
};

/** Stands above the learners of a class and searches them. */
export function RosterHeader(props: RosterHeaderProps) {
  const { total, visible, query, onQuery, filter, onFilter, flagged } = props;
  const { onAdd, isAddBelow, onSearchFocus } = props;
  const { paint, text, format } = usePresentation();
  return (
    <View style={styles.header}>
      <View style={[styles.titleRow, isAddBelow && styles.stacked]}>
        <View style={styles.titles}>
          <Heading style={paint(homeType.section)}>{text('Students')}</Heading>
          <Text style={paint(homeType.meta)}>
            {visible === total
              ? format('{0} enrolled', [total])
              : format('{0} of {1} shown', [visible, total])}
          </Text>
        </View>
        {onAdd && total > 0 && (
          <Button
            label="Add Student"
            variant="secondary"
            size="md"
            icon="add-student"
            containerStyle={styles.add}
            onPress={onAdd}
          />
        )}
      </View>
      {total > 0 && (
        <>
          <SearchField
            shape="pill"
            label="Search this class by name or LRN"
            placeholder={text('Search name or LRN')}
            value={query}
            onChangeText={onQuery}
            onFocus={onSearchFocus}
          />
          {/* At the edge of what shows when the page opens. */}
          <View style={styles.filters}>
            <AfterFirstPaint>
              <FilterChips<LearnerFilter>
                scroll
                label="Filter this class"
                chips={[
                  { key: 'all', label: 'All' },
                  { key: 'flagged', label: 'Flagged', count: flagged },
                ]}
                value={filter}
                onChange={onFilter}
              />
            </AfterFirstPaint>
          </View>
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  header: { gap: space[4] },
  filters: { minHeight: layout.touchTarget + 2 * space[1] },
  /** The button stands below the title where both don't fit side by side. */
  titleRow: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: space[3] },
  stacked: { flexDirection: 'column', alignItems: 'flex-start' },
  add: { maxWidth: '100%' },
  titles: { flexGrow: 1, gap: space[0.5] },
});
