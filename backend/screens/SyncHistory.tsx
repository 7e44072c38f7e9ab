import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import type { SyncHistoryEntry, SyncOutcome } from '@/domain/sync/syncOutcome';
import { localizedCount, localizedDateFormat } from '@/localisation/locale';
import { useWindowSize } from '@/platform/window';
import { hairlineAbove, rowTexts } from '@/presentation/cardParts';
import { Heading } from '@/presentation/Heading';
import { Icon } from '@/presentation/Icon';
import { Sheet } from '@/presentation/sheet/Sheet';
import { TextLink } from '@/presentation/TextLink';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { Card } from '@/screenkit/cards/Card';
import { CardSurface } from '@/screenkit/cards/CardSurface';

const MOMENT = localizedDateFormat({
  month: 'short',
  day: 'numeric',
  hour: 'numeric',
  minute: '2-digit',
});

const SHOWN = 3;

type SyncHistoryProps = { history: readonly SyncHistoryEntry[]; hasError: boolean };

/** The latest runs, with the way to all that are kept. */
export function SyncHistory({ history, hasError }: SyncHistoryProps) {
  const { paint, text } = usePresentation();
  const { height } = useWindowSize();
  const [isOpen, setOpen] = useState(false);
  return (
    <View style={styles.section}>
      <View style={styles.heading}>
        <Heading style={paint(homeType.section)}>{text('Recent Syncs')}</Heading>
        {history.length > SHOWN && (
          <TextLink
            label="View All"
            aria-label={text('View Sync History')}
            onPress={() => setOpen(true)}
          />
        )}
      </View>
      {history.length === 0 ? (
        <Card style={styles.empty}>
          <Text style={paint(homeType.rowTitle)}>{text('Your next sync will appear here')}</Text>
          <Text style={paint(homeType.body)}>
            {text(
              'This device keeps the latest eight attempts, including attempts that need attention.',
            )}
          </Text>
        </Card>
      ) : (
        <CardSurface>
          <Attempts entries={history.slice(0, SHOWN)} />
        </CardSurface>
      )}
      {hasError && (
        <Text style={paint(homeType.body)}>
          {text(
            'This attempt could not be added to local history. Its sync result is shown above.',
          )}
        </Text>
      )}
      <Sheet
        visible={isOpen}
        title="Sync History"
        closeLabel="Close Sync History"
        onDismiss={() => setOpen(false)}
      >
        <ScrollView style={{ maxHeight: height * 0.65 }} contentContainerStyle={styles.sheet}>
          <Attempts entries={history} />
        </ScrollView>
      </Sheet>
    </View>
  );
}

const Attempts = ({ entries }: { entries: readonly SyncHistoryEntry[] }) =>
  entries.map((entry, index) => <HistoryRow key={entry.id} entry={entry} first={index === 0} />);

function titleOf(outcome: SyncOutcome): string {
  switch (outcome.status) {
    case 'synced':
      return outcome.setAside ? 'Synced with changes to review' : 'Sync complete';
    case 'wifi-only':
      return 'Waiting for Wi-Fi';
    case 'offline':
      return 'No internet connection';
    case 'signed-out':
      return 'Sign-in needed';
    case 'failed':
      return 'Sync could not finish';
  }
}

function HistoryRow({ entry, first }: { entry: SyncHistoryEntry; first: boolean }) {
  const { paint, text, format, dateText } = usePresentation();
  const { outcome, finishedAt, downloaded, uploaded } = entry;
  const isClean = outcome.status === 'synced' && !outcome.setAside;
  const counts = [downloaded, uploaded].map(localizedCount);
  return (
    <View style={paint([styles.row, !first && hairlineAbove])}>
      <Icon
        name={isClean ? 'synced' : outcome.status === 'offline' ? 'offline' : 'sync-error'}
        color={isClean ? color.successText : color.warningText}
      />
      <View style={rowTexts}>
        <Text style={paint(homeType.rowTitle)}>{text(titleOf(outcome))}</Text>
        <Text style={paint(homeType.meta)}>{dateText(MOMENT.format, new Date(finishedAt))}</Text>
        {outcome.status === 'synced' && (
          <Text style={paint(homeType.meta)}>
            {/* A number stays on the line of its label. */}
            {format('Records received: {0} · Changes sent: {1}', counts).replaceAll(
              ': ',
              ':\u00a0',
            )}
          </Text>
        )}
        {outcome.status === 'failed' && (
          <Text style={paint(homeType.meta)}>{text(outcome.message)}</Text>
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  section: { gap: space[3] },
  heading: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  empty: { gap: space[1] },
  sheet: { paddingBottom: space[4] },
  row: {
    flexDirection: 'row',
    gap: space[3],
    paddingHorizontal: space[4],
    paddingVertical: space[3],
  },
});
