/*
 * Draws an icon centred on a coloured square or circle, hidden from screen readers, so the row or
 * card must say in words what it stands for.
 */
import { StyleSheet, View } from 'react-native';
import { Icon, type IconName } from '@/presentation/Icon';
import { tones } from '@/presentation/tokens/colours';
import { radius, space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';

type IconTileProps = {
  icon: IconName;
  /** The tile's colours, as the light scheme has them. */
  tone?: { text: string; bg: string };
  round?: boolean;
  large?: boolean;
};

/** The mark at the start of a row or card. */
export function IconTile({ icon, tone = tones.brand, round, large }: IconTileProps) {
  const { paint } = usePresentation();
  // Later entries win: `large` replaces width and height, `round` only the corner radius. With
  // both, the tile is `space[12]` wide and high with the pill's radius.
  const shape = [styles.tile, large && styles.large, round && styles.round];
  return (
    <View aria-hidden style={paint([shape, { backgroundColor: tone.bg }])}>
      <Icon name={icon} size={large ? 'lg' : 'md'} color={tone.text} />
    </View>
  );
}

const styles = StyleSheet.create({
  tile: {
    alignItems: 'center',
    justifyContent: 'center',
    width: space[10],
    height: space[10],
    borderRadius: radius.md,
  },
  large: { width: space[12], height: space[12] },
  round: { borderRadius: radius.pill },
});
