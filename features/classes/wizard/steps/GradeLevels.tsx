import { StyleSheet, Text, View } from 'react-native';
import { useFontScale } from '@/platform/fontScale';
import { FittingText } from '@/platform/views/fittingText';
import { useAppAppearance } from '@/presentation/appearance';
import { ChoiceTile } from '@/presentation/choices/ChoiceTile';
import { NamedGroup } from '@/presentation/NamedGroup';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { space } from '@/presentation/tokens/sizes';
import { typeface } from '@/presentation/tokens/type';
import { usePresentation } from '@/presentation/usePresentation';
import { ErrorSpot } from '@/screenkit/forms/ErrorSpot';
import { FieldGroup } from '@/screenkit/forms/FieldGroup';
import type { ClassWizard } from '../useClassWizard';

type GradeLevelsProps<Id extends string> = {
  wizard: ClassWizard;
  /** The entry that holds the chosen level's id. */
  field: 'gradeLevel' | 'gradeLevelId';
  levels: readonly { id: Id; name: string; spokenName?: string }[];
  onChoose: (id: Id) => void;
};

const COLUMNS = 3;
/** The height of a caption over a number: a level without a number is as high as its neighbours. */
const TILE_HEIGHT = 68;

/** The grade levels to choose from, three to a row. */
export function GradeLevels<Id extends string>({
  wizard,
  field,
  levels,
  onChoose,
}: GradeLevelsProps<Id>) {
  const { text } = usePresentation();
  const { draft, errors, errorSpots, busy } = wizard;
  const fontScale = useFontScale();
  // Without them the tiles of the last row would be wider than those above.
  const freePlaces = levels.length % COLUMNS === 0 ? 0 : COLUMNS - (levels.length % COLUMNS);
  return (
    <ErrorSpot spots={errorSpots} field={field}>
      <FieldGroup label="Grade Level" error={errors[field]}>
        <NamedGroup label={text('Grade Level')} style={styles.tiles}>
          {levels.map(({ id, name, spokenName = name }) => (
            <ChoiceTile
              key={id}
              nativeLabel
              accessibilityLabel={spokenName}
              selected={id === draft[field]}
              disabled={busy}
              onPress={() => onChoose(id)}
              style={styles.column}
              contentStyle={[styles.tile, { minHeight: TILE_HEIGHT * fontScale }]}
            >
              <LevelName name={name} />
            </ChoiceTile>
          ))}
          {freePlaces > 0 && <View style={styles.column} />}
          {freePlaces > 1 && <View style={styles.column} />}
        </NamedGroup>
      </FieldGroup>
    </ErrorSpot>
  );
}

/** "Grade 10" as a small caption over a large number; a name without a number whole. */
function LevelName({ name }: { name: string }) {
  const { paint, text } = usePresentation();
  const { language } = useAppAppearance();
  const [, caption = '', number] = /^(.*?)(\d+)\s*$/.exec(name) ?? [];
  if (!number && !name.includes(' ')) {
    // "Kindergarten" is wider than a tile, and would break within the word.
    return (
      <FittingText leastScale={0.6} style={paint([homeType.control, styles.whole])}>
        {name}
      </FittingText>
    );
  }
  if (!number) {
    return (
      <Text numberOfLines={2} style={paint([homeType.control, styles.whole])}>
        {name}
      </Text>
    );
  }
  // Alone, "Grade" is a mark in Filipino.
  const levelWord = language === 'fil' ? text('Grade Level') : 'Grade';
  return (
    <>
      <Text numberOfLines={1} style={paint(homeType.meta)}>
        {caption.trim() || levelWord}
      </Text>
      <Text style={paint(styles.number)}>{number}</Text>
    </>
  );
}

const styles = StyleSheet.create({
  tiles: { flexDirection: 'row', flexWrap: 'wrap', gap: space[2] },
  column: { flexBasis: '30%', flexGrow: 1 },
  tile: { paddingHorizontal: space[2], paddingVertical: space[2] },
  whole: { textAlign: 'center' },
  number: {
    ...typeface('displayBold', 'xl', 'snug'),
    fontVariant: ['tabular-nums'],
    color: color.textPrimary,
  },
});
