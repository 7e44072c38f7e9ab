import { StyleSheet, View } from 'react-native';
import { type AppLanguage, useDevicePreferences } from '@/localisation/devicePreferencesStore';
import { SettingsChoice, SettingsChoiceCards } from '@/presentation/settings/SettingsChoice';
import { Sheet } from '@/presentation/sheet/Sheet';
import { space } from '@/presentation/tokens/sizes';
import { Note } from '@/screenkit/notices/Note';
import { useSavePreference } from './useSavePreference';

const LANGUAGES: { code: AppLanguage; label: string; description: string }[] = [
  { code: 'en', label: 'English', description: 'English (Philippines)' },
  { code: 'fil', label: 'Filipino', description: 'Wikang Filipino' },
];

type LanguageSheetProps = { visible: boolean; onDismiss: () => void };

export function LanguageSheet({ visible, onDismiss }: LanguageSheetProps) {
  const chosen = useDevicePreferences((state) => state.language);
  const { savePreference } = useSavePreference();
  return (
    <Sheet visible={visible} onDismiss={onDismiss} title="Language" closeLabel="Close Language">
      <View style={styles.content}>
        <SettingsChoiceCards label="Interface language">
          {LANGUAGES.map(({ code, label, description }) => (
            <SettingsChoice
              key={code}
              variant="card"
              label={label}
              nativeLabel
              description={description}
              selected={chosen === code}
              onPress={() => {
                savePreference({ language: code });
                onDismiss();
              }}
            />
          ))}
        </SettingsChoiceCards>
        <Note>Names, subjects, LRNs and entered records stay exactly as saved.</Note>
      </View>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  content: { gap: space[5], paddingHorizontal: space[5], paddingVertical: space[2] },
});
