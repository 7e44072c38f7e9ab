import { StyleSheet, View } from 'react-native';
import { hairlineAbove } from '@/presentation/cardParts';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { Note } from '@/screenkit/notices/Note';

/** Where flags come from, and when the check last ran. */
export function MonitoringNote({ lastCheck }: { lastCheck?: string }) {
  const { paint, text } = usePresentation();
  const source = text(
    'Flags are based on recorded attendance and grades. Open a student to review the evidence.',
  );
  return (
    <View style={paint(styles.note)}>
      <Note icon="thresholds" title="How monitoring works">
        {lastCheck ? `${source} ${lastCheck}` : source}
      </Note>
    </View>
  );
}

const styles = StyleSheet.create({
  note: {
    width: '100%',
    marginTop: space[6],
    paddingTop: space[5],
    ...hairlineAbove,
  },
});
