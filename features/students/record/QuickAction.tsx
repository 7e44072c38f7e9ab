import { StyleSheet, Text } from 'react-native';
import { useFontScale } from '@/platform/fontScale';
import { cardShadow } from '@/presentation/cardParts';
import { Icon, type IconName } from '@/presentation/Icon';
import { PressSurface } from '@/presentation/PressSurface';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { ICON_SIZE, layout, radius, space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';

type QuickActionProps = {
  icon: IconName;
  /** An English text to translate, as the hint. */
  label: string;
  hint: string;
  primary?: boolean;
  onPress: () => void;
};

/** Room for “Attendance”, which phones would break: without it each button takes a line. */
const WORD_WIDTH = 86;
const BESIDE_WORD = ICON_SIZE.lg + space[2.5] + 2 * space[3];

/** A large button that leads from a learner's record into the class. */
export function QuickAction({ icon, label, hint, primary = false, onPress }: QuickActionProps) {
  const { paint, text } = usePresentation();
  const flexBasis = BESIDE_WORD + WORD_WIDTH * useFontScale();
  return (
    <PressSurface
      role="button"
      aria-label={text(label)}
      accessibilityHint={text(hint)}
      tone={primary ? 'light' : 'ink'}
      radius={radius.lg}
      fill
      onPress={onPress}
      containerStyle={[cardShadow, styles.place, { flexBasis }]}
      faceStyle={[styles.tile, primary && styles.inverse]}
    >
      <Icon name={icon} size="lg" color={primary ? color.primary : color.textBrand} />
      <Text style={paint([homeType.rowTitle, styles.label, primary && styles.inverseText])}>
        {text(label)}
      </Text>
    </PressSurface>
  );
}

const styles = StyleSheet.create({
  place: { flexGrow: 1 },
  tile: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space[2.5],
    minHeight: layout.touchTarget + space[6],
    paddingHorizontal: space[3],
    paddingVertical: space[2.5],
    backgroundColor: color.surfaceCard,
  },
  inverse: { backgroundColor: color.surfaceInverse },
  label: { flexShrink: 1 },
  inverseText: { color: color.textInverse },
});
