import { StyleSheet, View } from 'react-native';
import { Icon, type IconName } from '@/presentation/Icon';
import { color } from '@/presentation/tokens/colours';
import { radius, space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';

type IconTileProps = {
  icon: IconName;
  /** Of the icon, in the light scheme. */
  ink?: string;
  background?: string;
};

/** The square mark at the start of a row or card. */
export function IconTile({
  icon,
  ink = color.textBrand,
  background = color.primarySubtle,
}: IconTileProps) {
  const { paint } = usePresentation();
  return (
    <View aria-hidden style={paint([styles.tile, { backgroundColor: background }])}>
      <Icon name={icon} color={ink} />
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
