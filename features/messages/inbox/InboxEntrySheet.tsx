import { StyleSheet, Text, View } from 'react-native';
import { Icon, type IconName } from '@/presentation/Icon';
import { PressSurface } from '@/presentation/PressSurface';
import { Sheet } from '@/presentation/sheet/Sheet';
import { color } from '@/presentation/tokens/colours';
import { layout, radius, space } from '@/presentation/tokens/sizes';
import { typeface } from '@/presentation/tokens/type';
import { usePresentation } from '@/presentation/usePresentation';

/** The title is as the page shows it. */
type Entry = { id: string; unread: boolean; title: string };

type InboxEntrySheetProps = {
  entry: Entry;
  visible: boolean;
  onDismiss: () => void;
  onClosed: () => void;
  onToggleRead: (entry: Entry) => void;
  onDelete: (entry: Entry) => void;
};

/** What can be done with an entry of the inbox. */
export function InboxEntrySheet(props: InboxEntrySheetProps) {
  const { entry, visible, onDismiss, onClosed, onToggleRead, onDelete } = props;
  return (
    <Sheet visible={visible} title={entry.title} onDismiss={onDismiss} onClosed={onClosed}>
      <View style={styles.rows}>
        <Row
          icon={entry.unread ? 'mail-read' : 'mail-unread'}
          label={entry.unread ? 'Mark As Read' : 'Mark As Unread'}
          onPress={() => {
            onToggleRead(entry);
            onDismiss();
          }}
        />
        <Row
          icon="delete"
          label="Delete"
          ink={color.dangerText}
          onPress={() => {
            onDismiss();
            onDelete(entry);
          }}
        />
      </View>
    </Sheet>
  );
}

type RowProps = { icon: IconName; label: string; ink?: string; onPress: () => void };

function Row({ icon, label, ink = color.textPrimary, onPress }: RowProps) {
  const { paint, text } = usePresentation();
  return (
    <PressSurface
      role="button"
      aria-label={text(label)}
      radius={radius.lg}
      onPress={onPress}
      faceStyle={styles.row}
    >
      <Icon name={icon} size="lg" color={ink} />
      <Text style={paint([styles.label, { color: ink }])}>{text(label)}</Text>
    </PressSurface>
  );
}

const styles = StyleSheet.create({
  rows: { gap: space[1], paddingHorizontal: space[3], paddingBottom: space[3] },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space[3],
    minHeight: layout.touchTarget,
    paddingHorizontal: space[2],
    paddingVertical: space[2],
  },
  label: { ...typeface('sansRegular', 'base', 'normal'), flex: 1 },
});
