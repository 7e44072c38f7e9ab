import { StyleSheet, Text, View } from 'react-native';
import { homeType } from '@/presentation/textStyles';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';

const HIDDEN = {
  one: '{0} shortcut is hidden because its record is outside this workspace or school year, or unavailable on this device.',
  many: '{0} shortcuts are hidden because their records are outside this workspace or school year, or unavailable on this device.',
};

/** What the list leaves out, and how long it lasts. */
export function ShortcutNotes({ unresolved }: { unresolved: number }) {
  const { paint, text, format } = usePresentation();
  return (
    <View style={styles.notes}>
      {unresolved > 0 && (
        <Text style={paint([homeType.body, styles.note])}>
          {format(unresolved === 1 ? HIDDEN.one : HIDDEN.many, [unresolved])}
        </Text>
      )}
      <Text style={paint([homeType.body, styles.note])}>
        {text('Starred shortcuts stay on this device and are cleared when you sign out.')}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  notes: { gap: space[2] },
  note: { textAlign: 'center' },
});
