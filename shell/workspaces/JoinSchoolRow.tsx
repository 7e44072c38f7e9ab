/*
 * Draws the dashed row that ends the workspace list and passes a press on to its caller. It does
 * no navigation of its own, so the list can first close whatever holds it and then open the join
 * page.
 */
import { StyleSheet, Text, View } from 'react-native';
import { Icon } from '@/presentation/Icon';
import { PressSurface, ROW_PRESS_DELAY } from '@/presentation/PressSurface';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { borderWidth, radius, space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { IconTile } from '@/screenkit/cards/IconTile';

/**
 * The label and hint for screen readers repeat the two visible lines, so a change to one wording
 * belongs in both places.
 */
export function JoinSchoolRow({ onPress }: { onPress: () => void }) {
  const { paint, text } = usePresentation();
  return (
    <PressSurface
      role="button"
      aria-label={text('Join a School')}
      accessibilityHint={text('Use your school’s join code')}
      pressDelay={ROW_PRESS_DELAY}
      onPress={onPress}
      radius={radius.xl}
      faceStyle={styles.row}
    >
      <IconTile round large icon="add" />
      <View style={styles.texts}>
        <Text style={paint(homeType.rowTitle)}>{text('Join a School')}</Text>
        <Text style={paint(homeType.meta)}>{text('Use your school’s join code')}</Text>
      </View>
      <Icon name="forward" size="sm" color={color.textSecondary} />
    </PressSurface>
  );
}

/**
 * The dashed border and the pressable surface both take `radius.xl`; change them together or their
 * corners no longer match.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space[3],
    padding: space[4],
    borderWidth: borderWidth.strong,
    borderStyle: 'dashed',
    borderColor: color.borderStrong,
    borderRadius: radius.xl,
  },
  texts: { flex: 1, gap: space[0.5] },
});
