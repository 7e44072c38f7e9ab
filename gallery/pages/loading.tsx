import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/presentation/Button';
import { LoadingModal } from '@/presentation/loading/LoadingModal';
import { space } from '@/presentation/tokens/sizes';

const LABELS = ['Saving', 'Saving your profile and telling the other phones of this workspace'];

/** The modal that waits for a request: each closes itself after a while. */
export default function Loading() {
  const [shown, setShown] = useState<string | null>(null);
  return (
    <View style={styles.page}>
      {LABELS.map((label) => (
        <Button key={label} label={label} onPress={() => setShown(label)} />
      ))}
      <LoadingModal
        visible={shown !== null}
        label={shown ?? ''}
        timeoutMs={4000}
        onTimeout={() => setShown(null)}
      />
    </View>
  );
}

const styles = StyleSheet.create({ page: { padding: space[5], gap: space[3] } });
