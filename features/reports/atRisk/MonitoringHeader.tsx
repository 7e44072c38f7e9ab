import { useRef } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { SearchField } from '@/presentation/fields/SearchField';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { radius, space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { FilterChips } from '@/screenkit/filters/FilterChips';
import { ReportHeading } from '../parts/ReportHeading';
import type { countFindings, FindingSearch, SeverityFilter } from './findings';
import { PriorityOverview } from './PriorityOverview';

type MonitoringHeaderProps = {
  counts: ReturnType<typeof countFindings>;
  find: FindingSearch;
  onFind: (changed: Partial<FindingSearch>) => void;
  /** How many findings are in the list below. */
  shown: number;
  /** Tells how far down the list the search stands. */
  onSearchFocus: (searchTop: number) => void;
};

/** What stands above the findings: their counts, the search and the filter. */
export function MonitoringHeader({
  counts,
  find,
  onFind,
  shown,
  onSearchFocus,
}: MonitoringHeaderProps) {
  const { paint, text } = usePresentation();
  const tops = useRef({ header: 0, search: 0 });
  return (
    <View
      style={styles.header}
      onLayout={({ nativeEvent }) => {
        tops.current.header = nativeEvent.layout.y;
      }}
    >
      <PriorityOverview counts={counts} />
      <View
        onLayout={({ nativeEvent }) => {
          tops.current.search = nativeEvent.layout.y;
        }}
      >
        <SearchField
          shape="pill"
          label="Search at-risk findings by student, class, or reason"
          placeholder={text('Student, class, or reason')}
          value={find.search}
          onChangeText={(search) => onFind({ search })}
          onFocus={() => onSearchFocus(tops.current.header + tops.current.search)}
        />
      </View>
      <FilterChips<SeverityFilter>
        label="Filter at-risk findings"
        chips={[
          { key: 'all', label: 'All' },
          { key: 'critical', label: 'Critical', count: counts.critical },
          { key: 'warning', label: 'Warning', count: counts.warning },
        ]}
        value={find.severity}
        onChange={(severity) => onFind({ severity })}
      />
      <ReportHeading
        title="Priority Queue"
        detail="Critical findings appear first, then newest warnings."
        action={
          <View style={paint(styles.pill)}>
            <Text style={paint([homeType.bodyStrong, styles.count])}>{shown}</Text>
          </View>
        }
      />
    </View>
  );
}

const styles = StyleSheet.create({
  header: { gap: space[4], paddingTop: space[2], paddingBottom: space[4] },
  pill: {
    minWidth: space[8],
    alignItems: 'center',
    paddingHorizontal: space[2.5],
    paddingVertical: space[0.5],
    borderRadius: radius.pill,
    backgroundColor: color.surfaceSunken,
  },
  count: { fontVariant: ['tabular-nums'], color: color.textPrimary },
});
