import { StyleSheet, View } from 'react-native';
import { Icon, type IconName } from '@/presentation/Icon';
import { tones } from '@/presentation/tokens/colours';
import { radius, space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';

type IconTileProps = {
  icon: IconName;
  /** The tile's colours, as the light scheme has them. */
  tone?: { text: string; bg: string };
};

/** The square mark at the start of a row or card. */
export function IconTile({ icon, tone = tones.brand }: IconTileProps) {
  const { paint } = usePresentation();
  return (
    <View aria-hidden style={paint([styles.tile, { backgroundColor: tone.bg }])}>
      <Icon name={icon} color={tone.text} />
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
});
