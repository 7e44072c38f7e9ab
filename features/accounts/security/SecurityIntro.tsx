import { StyleSheet, Text, View } from 'react-native';
import { homeType } from '@/presentation/textStyles';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { ScreenArt } from '@/screenkit/pictures/ScreenArt';

/** What the page is for, in English, beside its illustration. */
export function SecurityIntro({ description }: { description: string }) {
  const { paint, text } = usePresentation();
  return (
    <View style={styles.intro}>
      <Text style={paint([homeType.quote, styles.text])}>{text(description)}</Text>
      <ScreenArt name="settings-security" size={space[20]} />
    </View>
  );
}

const styles = StyleSheet.create({
  intro: { flexDirection: 'row', alignItems: 'center', gap: space[4] },
  text: { flex: 1 },
});
