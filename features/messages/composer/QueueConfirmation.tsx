import { ScrollView, StyleSheet, Text, View } from 'react-native';
import type { QueueSummary } from '@/domain/messages/queueRequests';
import { useWindowSize } from '@/platform/window';
import { Button } from '@/presentation/Button';
import { Figure } from '@/presentation/Figure';
import { Heading } from '@/presentation/Heading';
import { Icon } from '@/presentation/Icon';
import { Sheet } from '@/presentation/sheet/Sheet';
import { useKept } from '@/presentation/sheet/useKept';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { layout, radius, space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';

const SKIPPED = [
  ['skippedNoContact', 'Missing contact or channel'],
  ['skippedNoConsent', 'Without consent'],
  ['skippedOptedOut', 'Opted out'],
] as const;

type QueueConfirmationProps = { summary: QueueSummary | null; onClose: () => void };

/** Tells what the server has queued, and whom it left out. */
export function QueueConfirmation({ summary, onClose }: QueueConfirmationProps) {
  const { height } = useWindowSize();
  const shown = useKept(summary);
  return (
    <Sheet visible={summary !== null} onDismiss={onClose} title="Queue Confirmation">
      <ScrollView style={{ maxHeight: height * 0.6 }} contentContainerStyle={styles.content}>
        {shown && <Outcome summary={shown} />}
      </ScrollView>
      <View style={styles.end}>
        <Button label="View Messages" variant="ink" icon="forward" onPress={onClose} />
      </View>
    </Sheet>
  );
}

function Outcome({ summary }: { summary: QueueSummary }) {
  const { paint, text, format, noun } = usePresentation();
  const { queued, recipients } = summary;
  return (
    <>
      <View style={styles.headline}>
        <View aria-hidden style={paint(styles.disc)}>
          <Icon name="clock" size="lg" color={color.textBrand} />
        </View>
        <Heading style={paint([homeType.section, styles.centred])}>
          {text(queued > 0 ? 'Messages Queued' : 'No Messages Queued')}
        </Heading>
        <Text style={paint([homeType.body, styles.centred])}>
          {`${format(queued === 1 ? '{0} message' : '{0} messages', [queued])} · ${recipients} ${noun(recipients, 'recipient')}`}
        </Text>
      </View>
      <View style={paint(styles.skipped)}>
        <Heading style={paint(homeType.group)}>{text('Skipped Contacts')}</Heading>
        {SKIPPED.map(([count, label]) => (
          <Figure key={count} label={`${text(label)}: ${summary[count]}`} style={styles.line}>
            <Text style={paint([homeType.body, styles.label])}>{text(label)}</Text>
            <Text style={paint([homeType.control, styles.count])}>{summary[count]}</Text>
          </Figure>
        ))}
      </View>
      <Text style={paint([homeType.body, styles.centred])}>
        {text('Queued does not mean sent. Follow its status in Messages.')}
      </Text>
    </>
  );
}

const styles = StyleSheet.create({
  content: { gap: space[4], padding: space[5], paddingTop: space[2], paddingBottom: space[4] },
  end: { paddingHorizontal: space[5], paddingBottom: space[5] },
  headline: { alignItems: 'center', gap: space[1] },
  disc: {
    alignItems: 'center',
    justifyContent: 'center',
    width: layout.touchTarget,
    height: layout.touchTarget,
    marginBottom: space[1],
    borderRadius: radius.pill,
    backgroundColor: color.surfacePrimaryTint,
  },
  centred: { textAlign: 'center' },
  skipped: {
    gap: space[2],
    padding: space[4],
    borderRadius: radius.xl,
    backgroundColor: color.surfacePage,
  },
  line: { flexDirection: 'row', justifyContent: 'space-between', gap: space[3] },
  label: { flexShrink: 1 },
  count: { fontVariant: ['tabular-nums'] },
});
