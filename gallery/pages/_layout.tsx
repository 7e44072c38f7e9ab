import { Slot } from 'expo-router';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDevicePreferences } from '@/localisation/devicePreferencesStore';
import { useFonts } from '@/platform/fonts';
import { KeyboardProvider } from '@/platform/keyboard';
import { AppAppearanceProvider } from '@/presentation/appearance';
import { fontFiles } from '@/presentation/fontFiles';
import { color } from '@/presentation/tokens/colours';
import { usePresentation } from '@/presentation/usePresentation';

/** What the app puts around its screens, as far as controls need it. */
export default function GalleryLayout() {
  const { hydrate, hydrated } = useDevicePreferences();
  const [hasFonts] = useFonts(fontFiles);
  useEffect(() => void hydrate(), [hydrate]);

  return (
    <KeyboardProvider>
      <AppAppearanceProvider>{hydrated && hasFonts && <Page />}</AppAppearanceProvider>
    </KeyboardProvider>
  );
}

function Page() {
  const { paint } = usePresentation();
  return (
    <View style={paint(styles.page)}>
      <Slot />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.surfacePage },
});
