/*
 * Shows tab controls, filter chips, a rail of days and an academic panel, with the selection for
 * each control held on this page. A control reports the value pressed, and the page decides
 * whether to store it, so a refused choice leaves the old one selected. Two chip rows share one
 * filter and one set of counts, while two buttons step the count and the day.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { Button } from '@/presentation/Button';
import { PressSurface } from '@/presentation/PressSurface';
import { homeType } from '@/presentation/textStyles';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { AcademicHeading, AcademicMetric, AcademicPanel } from '@/screenkit/cards/academicParts';
import { FilterChips } from '@/screenkit/filters/FilterChips';
import { FilterRail } from '@/screenkit/filters/FilterRail';
import { AcademicTabs } from '@/screenkit/tabs/AcademicTabs';
import { RecordTabs } from '@/screenkit/tabs/RecordTabs';
import { SegmentedTabs } from '@/screenkit/tabs/SegmentedTabs';

/**
 * The `as const` keeps the values as literals, from which the type of the `view` state is derived.
 * A view added here is accepted by that state without further edits.
 */
const RECORD_VIEWS = [
  { value: 'overview', label: 'Overview' },
  { value: 'attendance', label: 'Attendance', grow: 1.3 },
  { value: 'grades', label: 'Grades' },
] as const;

/**
 * The keys matter beyond this list: three of them must match the names in `counts` for their chips
 * to show a number.
 */
const FILTERS = [
  { key: 'all', label: 'All' },
  { key: 'flags', label: 'At-Risk', icon: 'at-risk' },
  { key: 'deliveries', label: 'Deliveries' },
  { key: 'account', label: 'Account' },
  { key: 'unread', label: 'Unread' },
] as const;

/** Pills, chips and tabs. The last tab of the first control is refused by its owner. */
export default function TabsAndFilters() {
  const { paint } = usePresentation();
  const [archive, setArchive] = useState('classes');
  const [view, setView] = useState<(typeof RECORD_VIEWS)[number]['value']>('overview');
  const [report, setReport] = useState('summary');
  const [filter, setFilter] = useState<(typeof FILTERS)[number]['key']>('all');
  // The button takes this through 9, 10 and 11 and then back to 9.
  const [count, setCount] = useState(9);
  // A zero-based index, so 20 is the day shown as 21. The Today button adds 7 and wraps at 30: 20
  // goes to 27 and then to 4.
  const [day, setDay] = useState(20);
  // At 11 the flags count becomes undefined, so one press shows a chip losing its number. The
  // other two stay at a three-digit count and at zero.
  const counts = { flags: count > 10 ? undefined : count, deliveries: 128, account: 0 };
  // The `in` test comes first, which makes the cast after it valid. The chips for 'all' and
  // 'unread' have no entry and get undefined.
  const chips = FILTERS.map((chip) => ({
    ...chip,
    count: chip.key in counts ? counts[chip.key as keyof typeof counts] : undefined,
  }));

  // Pressing Reports stores nothing, so the archive tabs keep their value. Of the chip rows, only
  // the second ignores 'unread'; choosing it in the first selects it in both, because they read
  // the same state.
  return (
    <ScrollView contentContainerStyle={styles.page}>
      <SegmentedTabs
        label="Archive"
        options={[
          { value: 'classes', label: 'Classes', icon: 'classes' },
          { value: 'students', label: 'Students', icon: 'learners' },
          { value: 'refused', label: 'Reports' },
        ]}
        value={archive}
        onChange={(next) => next !== 'refused' && setArchive(next)}
      />
      <RecordTabs label="View" options={RECORD_VIEWS} value={view} onChange={setView} />
      <AcademicTabs
        options={[
          { value: 'summary', label: 'Summary', icon: 'report' },
          { value: 'learners', label: 'Students', icon: 'learners' },
        ]}
        value={report}
        onChange={setReport}
      />
      <FilterChips
        scroll
        label="Filter notifications"
        chips={chips}
        value={filter}
        onChange={setFilter}
      />
      <FilterChips
        label="Filter notifications"
        chips={chips}
        value={filter}
        onChange={(next) => next !== 'unread' && setFilter(next)}
      />
      <Button label="Done" size="md" onPress={() => setCount(count > 10 ? 9 : count + 1)} />
      <FilterRail label="Date" role="list" inset={space[5]} activeIndex={day}>
        {Array.from({ length: 30 }, (_, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: the days never move.
          <View key={index} role="listitem">
            <PressSurface role="button" faceStyle={styles.day} onPress={() => setDay(index)}>
              <Text style={paint(day === index ? homeType.rowTitle : homeType.body)}>
                {index + 1}
              </Text>
            </PressSurface>
          </View>
        ))}
      </FilterRail>
      <Button label="Today" size="md" onPress={() => setDay((day + 7) % 30)} />
      <AcademicPanel>
        <AcademicHeading
          title="Grades"
          detail="Blank scores stay unscored; recorded zeroes count."
        />
        <View style={styles.metrics}>
          <AcademicMetric value="87.5" label="Average score" detail="Overview" />
          <AcademicMetric value="100" label="Highest" />
          <AcademicMetric value="1,234,567.8" label="Lowest" />
        </View>
      </AcademicPanel>
    </ScrollView>
  );
}

/**
 * The days are fixed squares, so switching the selected one to another text style does not change
 * the width of the rail's items.
 */
const styles = StyleSheet.create({
  page: { gap: space[4], padding: space[5] },
  day: { width: 56, height: 56, alignItems: 'center', justifyContent: 'center' },
  metrics: { flexDirection: 'row', gap: space[4] },
});
