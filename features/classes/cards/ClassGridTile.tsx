/*
 * Draws a class as a grid tile: a panel with the artwork and the subject code, the names below it,
 * and a footer with the counts. ClassSurface makes the whole tile one button and speaks for it,
 * while this component supplies the content and the styles. Each tile starts from 48% of the row,
 * so two leave 4% for the gap between them, and growing takes up what the gap doesn't need.
 */
import { StyleSheet, Text, View } from 'react-native';
import {
  cardShadow,
  GRID_PANEL_INSET,
  GRID_PANEL_RADIUS,
  GridCount,
  GridFooter,
} from '@/presentation/cardParts';
import { SubjectCodeChip } from '@/presentation/subjects/SubjectChip';
import { SubjectSurface } from '@/presentation/subjects/SubjectSurface';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { type ClassFormProps, ClassSurface } from './ClassSurface';

/** A cell of the grid: two share a row. */
export const GRID_ITEM = { flexBasis: '48%', flexGrow: 1 } as const;

const ART_SIZE = 80;
/**
 * A fixed height rather than a minimum, which works because the names stand below the panel and
 * only the code is inside it.
 */
const PANEL_HEIGHT = 128;

/** A class as a tile of half the width. */
export function ClassGridTile(card: ClassFormProps) {
  const { cls } = card;
  const { paint, format } = usePresentation();
  // A missing or blank code shows no chip, and the artwork then starts at the top of the panel
  // instead of space[10] lower, where it makes room for the chip.
  const code = cls.subjectCode?.trim();
  return (
    <View style={GRID_ITEM}>
      <ClassSurface {...card} fill containerStyle={styles.container} faceStyle={styles.face}>
        <SubjectSurface
          group={cls.subjectGroup}
          artSize={ART_SIZE}
          radius={GRID_PANEL_RADIUS}
          centered
          artTop={code ? space[10] : 0}
          style={styles.panel}
          containerStyle={styles.inset}
        >
          {code ? (
            <View style={styles.code}>
              <SubjectCodeChip group={cls.subjectGroup} code={code} />
            </View>
          ) : null}
        </SubjectSurface>
        <View style={styles.texts}>
          <Text numberOfLines={2} style={paint(homeType.rowTitle)}>
            {cls.subjectName}
          </Text>
          <Text numberOfLines={1} style={paint(homeType.body)}>
            {cls.sectionLabel}
          </Text>
        </View>
        <GridFooter>
          <GridCount
            icon="roster"
            label={format(cls.size === 1 ? '{0} student' : '{0} students', [cls.size])}
          />
          {cls.openFlags > 0 && (
            <GridCount
              icon="at-risk"
              tone="danger"
              label={format('{0} at risk', [cls.openFlags])}
            />
          )}
        </GridFooter>
      </ClassSurface>
    </View>
  );
}

/**
 * The container repeats cardShadow because a containerStyle given to ClassSurface replaces its
 * default and isn't merged with it; without the spread the tile would lose its shadow. The texts
 * grow to take any spare height, which pushes the footer to the bottom of the tile.
 */
const styles = StyleSheet.create({
  container: { ...cardShadow, flexGrow: 1 },
  face: { backgroundColor: color.surfaceCard },
  inset: { margin: GRID_PANEL_INSET, marginBottom: 0 },
  panel: { height: PANEL_HEIGHT, padding: space[2] },
  code: { maxWidth: '80%', alignItems: 'flex-start' },
  // As far as the panel, so that a long word stays whole in large type.
  texts: { flexGrow: 1, gap: space[0.5], padding: space[3], paddingRight: GRID_PANEL_INSET },
});
