/*
 * Draws a class as a compact list row: a thumb of the subject, its name with a star if the teacher
 * has set one, and the section with the number at risk. The class comes in as a prop, while the
 * star is read from the starred store. ClassSurface adds the press and the spoken label, and its
 * default shadow applies, as the row passes no container style.
 */
import { StyleSheet, Text, View } from 'react-native';
import { Icon } from '@/presentation/Icon';
import { SubjectThumb } from '@/presentation/subjects/SubjectThumb';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { layout, space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { starId, useIsStarred } from '@/records/preferences/starredStore';
import { type ClassFormProps, ClassSurface } from './ClassSurface';

/** A class as a row of a list. */
export function ClassRow(card: ClassFormProps) {
  const { cls } = card;
  const { paint, text } = usePresentation();
  // The store is asked by an id made from the kind and the class's own id.
  const isStarred = useIsStarred(starId('class', cls.id));
  // Only the name can shrink in its line, so a long one is cut off and the star stays in view
  // right behind it.
  return (
    <ClassSurface {...card} faceStyle={styles.face}>
      <SubjectThumb group={cls.subjectGroup} size={48} />
      <View style={styles.texts}>
        <View style={styles.line}>
          <Text numberOfLines={1} style={paint([homeType.rowTitle, styles.shrink])}>
            {cls.subjectName}
          </Text>
          {isStarred && <Icon name="star" size="sm" filled color={color.textBrand} />}
        </View>
        <View style={styles.place}>
          <Text numberOfLines={1} style={paint(homeType.meta)}>
            {cls.sectionLabel}
          </Text>
          {cls.openFlags > 0 && (
            <Text style={paint([homeType.meta, styles.risk])}>
              {cls.openFlags} {text('at risk')}
            </Text>
          )}
        </View>
      </View>
    </ClassSurface>
  );
}

/**
 * The minHeight keeps the row large enough to press however little it holds. With flex: 1 the
 * texts take the width left by the thumb, which the place line needs to set the risk at the far
 * edge.
 */
const styles = StyleSheet.create({
  face: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space[3],
    minHeight: layout.touchTarget,
    padding: space[3],
    backgroundColor: color.surfaceCard,
  },
  texts: { flex: 1, gap: space[0.5] },
  line: { flexDirection: 'row', alignItems: 'center', gap: space[1.5] },
  shrink: { flexShrink: 1 },
  /** The risk goes below the section where both don't fit side by side. */
  place: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    columnGap: space[1.5],
  },
  risk: { color: color.dangerText, fontVariant: ['tabular-nums'] },
});
