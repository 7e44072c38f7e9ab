import { StyleSheet, Text, View } from 'react-native';
import { PressSurface } from '@/presentation/PressSurface';
import { TurningIcon } from '@/presentation/TurningIcon';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { borderWidth, layout, space } from '@/presentation/tokens/sizes';
import { unbroken } from '@/presentation/unbroken';
import { usePresentation } from '@/presentation/usePresentation';
import { markedTitle } from './markedTitle';
import type { StudentClassContext } from './studentDetail';

type ClassScopeProps = {
  selectedClass: StudentClassContext | null;
  /** How many classes the learner has. */
  count: number;
  expanded?: boolean;
  onPress?: () => void;
};

/** Tells which class the record is of, and chooses another one. */
export function ClassScope({ selectedClass, count, expanded = false, onPress }: ClassScopeProps) {
  const { paint, text, format } = usePresentation();
  const hasChoice = selectedClass !== null && count > 1;
  const title = selectedClass
    ? markedTitle(selectedClass, text, 'Previous enrollment')
    : text('No class record found');
  return (
    <View style={styles.block}>
      <View style={styles.caption}>
        <Text style={paint(homeType.label)}>{text('Class record')}</Text>
        <Text style={paint(homeType.label)}>
          {format(count === 1 ? '{0} class' : '{0} classes', [count])}
        </Text>
      </View>
      <PressSurface
        role="button"
        aria-label={text('View class record')}
        aria-valuetext={title}
        aria-expanded={hasChoice ? expanded : undefined}
        aria-disabled={!hasChoice}
        disabled={!hasChoice}
        radius={layout.touchTarget / 2}
        onPress={onPress}
        faceStyle={styles.pill}
      >
        <Text numberOfLines={3} style={paint([homeType.control, styles.title])}>
          {unbroken(title)}
        </Text>
        {hasChoice && <TurningIcon name="select" turned={expanded} color={color.textSecondary} />}
      </PressSurface>
    </View>
  );
}

const styles = StyleSheet.create({
  block: { gap: space[1.5] },
  caption: { flexDirection: 'row', justifyContent: 'space-between', gap: space[3] },
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space[2],
    minHeight: layout.touchTarget,
    paddingHorizontal: space[4],
    paddingVertical: space[2],
    borderWidth: borderWidth.default,
    borderColor: color.borderDefault,
    backgroundColor: color.surfaceCard,
  },
  title: { flex: 1 },
});
