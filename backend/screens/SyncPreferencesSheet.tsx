import { StyleSheet, Text, View } from 'react-native';
import { Announced } from '@/presentation/Announced';
import { Sheet } from '@/presentation/sheet/Sheet';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { Toggle } from '@/screenkit/forms/Toggle';
import { Callout } from '@/screenkit/notices/Callout';
import { useSyncPrefsStore } from '../sync/syncPrefsStore';

type SyncPreferencesSheetProps = { visible: boolean; onDismiss: () => void };

/** Lets the teacher choose when this phone synchronises. */
export function SyncPreferencesSheet({ visible, onDismiss }: SyncPreferencesSheetProps) {
  const { paint, text } = usePresentation();
  const { wifiOnly, saveError, toggle } = useSyncPrefsStore();
  return (
    <Sheet
      visible={visible}
      title="Sync Preferences"
      closeLabel="Close Preferences"
      onDismiss={onDismiss}
    >
      <View style={styles.body}>
        <View style={styles.row}>
          <View style={styles.texts}>
            <Text style={paint(homeType.rowTitle)}>{text('Wi-Fi Only')}</Text>
            <Text style={paint(homeType.body)}>
              {text('Wait for Wi-Fi before sending or downloading records.')}
            </Text>
          </View>
          <Toggle label="Wi-Fi Only" value={wifiOnly} onValueChange={() => toggle('wifiOnly')} />
        </View>
        {saveError && (
          <Announced urgent>
            <Text style={paint([homeType.body, styles.error])}>
              {text('This preference could not be saved. Try again.')}
            </Text>
          </Announced>
        )}
        <Callout tone="neutral" icon="sync" title="Automatic while ELOM is open">
          Saved changes sync after you edit, reconnect or return to ELOM. Keep the app open until
          sync finishes. Recording always works offline.
        </Callout>
      </View>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  body: {
    gap: space[4],
    paddingHorizontal: space[5],
    paddingTop: space[2],
    paddingBottom: space[4],
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: space[4] },
  texts: { flex: 1, gap: space[0.5] },
  error: { color: color.dangerText },
});
