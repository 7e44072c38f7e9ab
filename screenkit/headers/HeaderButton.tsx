import { use } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';
import { useThemeColors } from '@/presentation/appearance';
import { Icon, type IconName } from '@/presentation/Icon';
import { PressSurface, type PressSurfaceProps } from '@/presentation/PressSurface';
import { StarCelebration } from '@/presentation/StarCelebration';
import { StarIcon } from '@/presentation/StarIcon';
import { color as colors, palette } from '@/presentation/tokens/colours';
import { ICON_SIZE, layout, radius, shadow, space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { HeaderFillContext } from './HeaderFill';

type HeaderButtonProps = {
  /** A star is a toggle: it is filled when `selected`, and celebrates. */
  icon: IconName;
  /** What the screen reader says, in English. */
  label: string;
  onPress?: PressSurfaceProps['onPress'];
  tone?: 'default' | 'danger';
  /** Marks that something new waits behind the button. */
  dot?: boolean;
  /** Whether what the button opens is open. */
  expanded?: boolean;
  selected?: boolean;
  /** The colour of the icon in the light scheme. */
  color?: string;
};

/** The round button of headers. Its disc lifts it off the page while the header is clear. */
export function HeaderButton({
  icon,
  label,
  onPress,
  tone = 'default',
  dot = false,
  expanded,
  selected,
  color: givenColor,
}: HeaderButtonProps) {
  const { paint, text, tint } = usePresentation();
  const { surfaceCard, textBrand } = useThemeColors();
  const fill = use(HeaderFillContext);
  const disc = useAnimatedStyle(() => ({ opacity: 1 - fill.get() }));
  const size = tone === 'danger' ? 22 : ICON_SIZE.lg;
  const color = givenColor ?? (tone === 'danger' ? colors.dangerText : colors.textPrimary);

  return (
    <View style={styles.host}>
      <Animated.View style={[paint([styles.disc, discs[tone]]), disc]} />
      <PressSurface
        role="button"
        aria-label={text(label)}
        aria-expanded={expanded}
        aria-selected={selected}
        onPress={onPress}
        radius={radius.pill}
        faceStyle={styles.face}
      >
        {icon === 'star' ? (
          <StarIcon selected={selected === true} color={tint(color)} size={size} />
        ) : (
          <Icon name={icon} size={size} color={color} />
        )}
      </PressSurface>
      {icon === 'star' && <StarCelebration selected={selected === true} />}
      {dot && (
        <View style={[styles.dot, { borderColor: surfaceCard, backgroundColor: textBrand }]} />
      )}
    </View>
  );
}

/** The same button beside a search field or in a toolbar. */
export const RoundButton = HeaderButton;

const discs = StyleSheet.create({
  default: { backgroundColor: colors.surfaceCard, boxShadow: shadow.card },
  danger: { backgroundColor: palette.red[50] },
});

const styles = StyleSheet.create({
  host: { width: layout.touchTarget, height: layout.touchTarget },
  disc: { ...StyleSheet.absoluteFill, borderRadius: radius.pill, pointerEvents: 'none' },
  face: {
    width: layout.touchTarget,
    height: layout.touchTarget,
    alignItems: 'center',
    justifyContent: 'center',
  },
  dot: {
    position: 'absolute',
    top: space[2],
    right: space[2],
    width: space[2.5],
    height: space[2.5],
    borderWidth: 2,
    borderRadius: radius.pill,
    pointerEvents: 'none',
  },
});
