import { StyleSheet, Text } from 'react-native';
import { PressGlyph } from '@/presentation/PressSurface';
import { homeType } from '@/presentation/textStyles';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { Card } from '@/screenkit/cards/Card';
import { EmptyState } from '@/screenkit/emptyStates/EmptyState';
import type { LearnerFilter } from './findLearners';

type NoLearnersProps = {
  /** The class has learners, but none passes the search and the filter. */
  hasLearners: boolean;
  query: string;
  filter: LearnerFilter;
  /** The server's nightly check has reached the class. */
  riskChecked: boolean;
  onAdd?: () => void;
  /** Why nobody can be added, where that isn't up to the school. */
  archivedNote?: string;
  onShowAll: () => void;
};

export function NoLearners(props: NoLearnersProps) {
  const { hasLearners, query, filter, riskChecked, onAdd, archivedNote, onShowAll } = props;
  const { paint, text } = usePresentation();
  if (!hasLearners) {
    return (
      <EmptyState
        placement="compact"
        pictureSize={64}
        illustration="student-roster"
        title="No students in this class yet"
        body={
          onAdd
            ? 'Add your first student to start taking attendance and recording scores.'
            : (archivedNote ??
              'Your school administrator manages this class list in the ELOM portal.')
        }
        actionLabel={onAdd && 'Add Student'}
        onAction={onAdd}
      />
    );
  }
  const search = query.trim();
  return (
    <Card style={styles.card}>
      <Text style={paint([homeType.body, styles.centred])}>
        {search
          ? `${text('No student matches')} “${search}”${filter === 'all' ? '' : ` ${text('in this filter')}`}.`
          : text(
              riskChecked
                ? 'No student here has an open flag.'
                : 'Flag checks have not reached this class yet.',
            )}
      </Text>
      <PressGlyph
        role="button"
        aria-label={text('Show All Students')}
        hitSlop={space[1.5]}
        onPress={onShowAll}
      >
        <Text style={paint(homeType.link)}>{text('Show All Students')}</Text>
      </PressGlyph>
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { alignItems: 'center', gap: space[3] },
  centred: { textAlign: 'center' },
});
