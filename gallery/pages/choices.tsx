import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { cardShadow, GridCount, GridFooter } from '@/presentation/cardParts';
import { ChoiceCard } from '@/presentation/choices/ChoiceCard';
import { ChoiceChip } from '@/presentation/choices/ChoiceChip';
import { ChoiceTile } from '@/presentation/choices/ChoiceTile';
import { Icon } from '@/presentation/Icon';
import { NamedGroup } from '@/presentation/NamedGroup';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { radius, space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';

const SECTIONS = ['Rose', 'Sampaguita', 'Present', 'Reading'];

/** Chips, tiles and cards to choose, and the parts of grid cards. */
export default function Choices() {
  const { paint, format } = usePresentation();
  const [section, setSection] = useState('Rose');
  const [grade, setGrade] = useState(7);
  const [system, setSystem] = useState('quarters');

  return (
    <ScrollView contentContainerStyle={styles.page}>
      <NamedGroup label="Section" style={styles.row}>
        {SECTIONS.map((name) => (
          <ChoiceChip
            key={name}
            label={name}
            nativeLabel
            selected={section === name}
            onPress={() => setSection(name)}
          />
        ))}
        <ChoiceChip label="Present" selected={false} disabled onPress={() => undefined} />
      </NamedGroup>
      <NamedGroup label="Grade Level" style={styles.row}>
        {[7, 8, 9, 10].map((level) => (
          <ChoiceTile
            key={level}
            accessibilityLabel={`Grade ${level}`}
            selected={grade === level}
            onPress={() => setGrade(level)}
            style={styles.tile}
          >
            <Text style={paint(homeType.control)}>{level}</Text>
          </ChoiceTile>
        ))}
      </NamedGroup>
      <NamedGroup label="Grading System" style={styles.list}>
        <ChoiceCard
          title="Quarters"
          subtitle="Four grading periods with the quarterly weights of the school year."
          badge="DO 8"
          selected={system === 'quarters'}
          onPress={() => setSystem('quarters')}
          leading={<Icon name="quarter" size="lg" color={color.textBrand} />}
        />
        <ChoiceCard
          title="Terms"
          selected={system === 'terms'}
          onPress={() => setSystem('terms')}
        />
        <ChoiceCard title="Terms" selected disabled onPress={() => undefined} />
      </NamedGroup>
      <View style={[paint(styles.card), cardShadow]}>
        <Text style={paint([homeType.cardTitle, styles.cardTitle])}>Grade 7 Sampaguita</Text>
        <GridFooter>
          <GridCount icon="learners" label={format('{0} students', [45])} />
          <GridCount icon="at-risk" label={format('{0} at risk', [3])} tone="danger" />
        </GridFooter>
      </View>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { gap: space[5], padding: space[5] },
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: space[2] },
  list: { gap: space[3] },
  tile: { flex: 1 },
  card: { width: 180, borderRadius: radius.lg, backgroundColor: color.surfaceCard },
  cardTitle: { padding: space[3] },
});
