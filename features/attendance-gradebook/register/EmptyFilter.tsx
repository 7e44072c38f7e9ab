import { StyleSheet, Text, View } from 'react-native';
import { Heading } from '@/presentation/Heading';
import { Icon } from '@/presentation/Icon';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { filterLabel, type RosterFilter } from './rosterFilter';

/** Stands in place of the list when no learner passes its filter and search. */
export function EmptyFilter({ filter, search }: { filter: RosterFilter; search: string }) {
  const { paint, text, format } = usePresentation();
  const isDone = filter === 'unmarked' && search.trim() === '';
  const other = text('Try another name, ID or filter');
  const than = filter === 'all' ? '' : format(' than {0}', [text(filterLabel(filter))]);
  return (
    <View style={styles.block}>
      <Icon
        name={isDone ? 'present' : 'search'}
        size="xl"
        color={isDone ? color.successText : color.textTertiary}
      />
      <Heading style={paint(homeType.rowTitle)}>
        {text(isDone ? 'Every student is marked' : 'No students found')}
      </Heading>
      <Text style={paint([homeType.body, styles.centred])}>
        {isDone ? text('Choose All to review or change a mark.') : `${other}${than}.`}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  block: { alignItems: 'center', gap: space[2], paddingVertical: space[8] },
  centred: { textAlign: 'center' },
});
