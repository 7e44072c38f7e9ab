import { StyleSheet, View } from 'react-native';
import { Icon, type IconName } from '@/presentation/Icon';
import { color } from '@/presentation/tokens/colours';
import { radius, space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';

/** The round mark at the start of a row that states a fact. */
export function IconDisc({ icon }: { icon: IconName }) {
  const { paint } = usePresentation();
  return (
    <View aria-hidden style={paint(styles.disc)}>
      <Icon name={icon} color={color.textBrand} />
    </View>
  );
}

const styles = StyleSheet.create({
  disc: {
    alignItems: 'center',
    justifyContent: 'center',
    width: space[10],
    height: space[10],
    borderRadius: radius.pill,
    backgroundColor: color.primarySubtle,
  },
});
