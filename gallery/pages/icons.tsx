import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { Icon, type IconName } from '@/presentation/Icon';
import { ICON_GLYPHS } from '@/presentation/iconGlyphs';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';

const NAMES = [...Object.keys(ICON_GLYPHS), 'classes', 'add-class', 'add-student'] as IconName[];

export default function Icons() {
  const { paint } = usePresentation();
  return (
    <ScrollView contentContainerStyle={styles.page}>
      <View style={styles.item}>
        <Icon name="star" size="2xl" color={color.warningText} filled />
        <Icon name="check" size="2xl" color={color.textPrimary} strokeWidth={3} />
      </View>
      {NAMES.map((name) => (
        <View key={name} style={styles.item}>
          <Icon name={name} size="xl" color={color.textPrimary} />
          <Text style={paint([homeType.quoteNote, styles.name])}>{name}</Text>
        </View>
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { flexDirection: 'row', flexWrap: 'wrap', rowGap: space[4], padding: space[3] },
  item: { width: '20%', alignItems: 'center' },
  name: { fontSize: 11, textAlign: 'center' },
});
