import { ScrollView, StyleSheet } from 'react-native';
import { useDevicePreferences } from '@/localisation/devicePreferencesStore';
import { Sheet } from '@/presentation/sheet/Sheet';
import { space } from '@/presentation/tokens/sizes';
import { FormFailure } from '@/screenkit/forms/FormFailure';
import { ThemeSlider } from '../theme/ThemeSlider';
import { useSavePreference } from './useSavePreference';

type ThemeSheetProps = { visible: boolean; onDismiss: () => void };

/** Stays open after a choice, so that the teacher sees the app take its colours. */
export function ThemeSheet({ visible, onDismiss }: ThemeSheetProps) {
  const theme = useDevicePreferences((state) => state.theme);
  const { failure, savePreference } = useSavePreference();
  return (
    <Sheet visible={visible} onDismiss={onDismiss} title="Theme" closeLabel="Close Theme">
      <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
        <ThemeSlider
          value={theme}
          onChange={(chosen) => {
            if (chosen !== theme) savePreference({ theme: chosen });
          }}
        />
        {failure && <FormFailure message={failure} />}
      </ScrollView>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  content: { gap: space[4], paddingHorizontal: space[5], paddingVertical: space[2] },
});
