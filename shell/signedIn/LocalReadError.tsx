import { useRouter } from 'expo-router';
import { StyleSheet, Text, View } from 'react-native';
import { Announced } from '@/presentation/Announced';
import { Button } from '@/presentation/Button';
import { Heading } from '@/presentation/Heading';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { space, zIndex } from '@/presentation/tokens/sizes';
import { typeface } from '@/presentation/tokens/type';
import { usePresentation } from '@/presentation/usePresentation';
import { useLocalReadStore } from '@/records/queries/localReadStore';
import { CoveringNotice } from './CoveringNotice';

/** Covers a screen whose records could not be read, until they can or the teacher leaves it. */
export function LocalReadError() {
  const { paint, text } = usePresentation();
  const router = useRouter();
  const failures = useLocalReadStore((state) => state.failures);
  const [first] = failures.values();
  if (!first) return null;

  function retryAll() {
    for (const { retry } of failures.values()) retry();
  }
  return (
    <View aria-modal accessibilityViewIsModal style={styles.cover}>
      <CoveringNotice>
        <View style={styles.texts}>
          <Heading style={paint([homeType.section, styles.centred])}>
            {text('Could not open these records')}
          </Heading>
          <Announced urgent>
            <Text style={paint(styles.message)}>{text(first.message)}</Text>
          </Announced>
        </View>
        <View style={styles.actions}>
          <Button label="Try again" variant="ink" onPress={retryAll} />
          <Button label="Open Sync" variant="secondary" onPress={() => router.push('/sync')} />
        </View>
      </CoveringNotice>
    </View>
  );
}

const styles = StyleSheet.create({
  // Above the dock, which would lead away from what has to be told.
  cover: { ...StyleSheet.absoluteFill, zIndex: zIndex.modal + 1 },
  texts: { gap: space[2] },
  centred: { textAlign: 'center' },
  message: {
    ...typeface('sansRegular', 'base', 'normal'),
    textAlign: 'center',
    color: color.textSecondary,
  },
  actions: { gap: space[3] },
});
