import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Icon } from '@/presentation/Icon';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import type { ClassDetailModel } from '@/records/classes/classDetailModel';
import { MISSING_WEIGHTS_NOTE } from '@/records/gradebook/componentWeights';
import type { GradeBook } from '@/records/gradebook/gradeBook';
import { Callout } from '@/screenkit/notices/Callout';
import { ScreenLargeTitle } from '@/screenkit/page/ScreenLargeTitle';
import type { BookFind } from './bookRows';
import { GradebookSummary } from './GradebookSummary';
import { GradebookSwitch } from './GradebookSwitch';

type GradebookTopProps = {
  schoolClass: ClassDetailModel;
  book: GradeBook;
  loading: boolean;
  period: number;
  onPeriod: (period: number) => void;
  view: BookFind['view'];
  onView: (view: BookFind['view']) => void;
  /** The controls of the list below. */
  children: ReactNode;
};

/** The top of a gradebook: how the class does in the period, and the choice of what is listed. */
export function GradebookTop(props: GradebookTopProps) {
  const { schoolClass, book, loading, period, onPeriod, view, onView, children } = props;
  const { paint } = usePresentation();
  return (
    <View style={styles.top}>
      <View>
        <ScreenLargeTitle />
        <Text style={paint(homeType.body)}>{schoolClass.sectionLabel}</Text>
      </View>
      <GradebookSummary
        book={book}
        system={schoolClass.gradingSystem}
        period={period}
        onPeriodChange={onPeriod}
        loading={loading}
      />
      {book.missingWeights.length > 0 && (
        <Callout tone="warning" title="Grade weights need attention">
          {MISSING_WEIGHTS_NOTE}
        </Callout>
      )}
      {schoolClass.isArchived && <ArchivedLine />}
      <GradebookSwitch value={view} onChange={onView} />
      {children}
    </View>
  );
}

function ArchivedLine() {
  const { paint, text } = usePresentation();
  return (
    <View style={styles.archived}>
      <Icon name="grades" color={color.textSecondary} />
      <Text style={paint([homeType.body, styles.grow])}>
        {text('Archived class · Grades are read-only')}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  top: { gap: space[4], paddingBottom: space[4] },
  archived: { flexDirection: 'row', alignItems: 'center', gap: space[2] },
  grow: { flex: 1 },
});
