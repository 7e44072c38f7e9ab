import { StyleSheet, Text } from 'react-native';
import { Heading } from '@/presentation/Heading';
import { Icon, type IconName } from '@/presentation/Icon';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { useActiveWorkspace } from '@/records/workspaces/useWorkspaces';
import { Card } from '@/screenkit/cards/Card';
import type { ScoreFilter } from './sheetScores';

type NoScoreRowsProps = { isRosterEmpty: boolean; search: string; filter: ScoreFilter };

/** Stands in place of the class list when nobody is in it. */
export function NoScoreRows(props: NoScoreRowsProps) {
  const { paint, text } = usePresentation();
  const isPersonal = useActiveWorkspace()?.isPersonal ?? true;
  const { icon, title, body } = reasonOf(props, isPersonal);
  return (
    <Card style={styles.card}>
      <Icon name={icon} size="xl" color={color.textTertiary} />
      <Heading style={paint([homeType.rowTitle, styles.centred])}>{text(title)}</Heading>
      <Text style={paint([homeType.body, styles.centred])}>{text(body)}</Text>
    </Card>
  );
}

type Reason = { icon: IconName; title: string; body: string };

function reasonOf(
  { isRosterEmpty, search, filter }: NoScoreRowsProps,
  isPersonal: boolean,
): Reason {
  if (isRosterEmpty) {
    return {
      icon: 'roster',
      title: 'No Learners Enrolled',
      body: isPersonal
        ? 'Add learners to this class before recording scores.'
        : 'Your school administrator manages this roster.',
    };
  }
  if (search.trim() !== '') {
    return { icon: 'search', title: 'No Learners Found', body: 'Try another name or LRN.' };
  }
  return {
    icon: 'check',
    title: filter === 'unscored' ? 'Every Score Is Entered' : 'No Scores Need Review',
    body: 'Choose All to review the complete class list.',
  };
}

const styles = StyleSheet.create({
  card: { alignItems: 'center', gap: space[2], paddingVertical: space[6] },
  centred: { textAlign: 'center' },
});
