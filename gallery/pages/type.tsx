/*
 * Prints one sample line for each entry of homeType, in that style and headed by its name, so a
 * style added there appears here by itself.
 */
import { ScrollView, StyleSheet, Text } from 'react-native';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';

/** The text styles by their names. */
export default function Type() {
  const { paint } = usePresentation();
  return (
    <ScrollView contentContainerStyle={styles.page}>
      {Object.entries(homeType).map(([name, style]) => (
        <Text key={name} style={paint([styles.sample, style])}>
          {name} 1234, Reyes, Maria Clara
        </Text>
      ))}
    </ScrollView>
  );
}

/**
 * Placed before the text style in the array, so a colour set by the style itself would win over
 * this one.
 */
const styles = StyleSheet.create({
  page: { gap: space[2], padding: space[5] },
  sample: { color: color.textPrimary },
});
