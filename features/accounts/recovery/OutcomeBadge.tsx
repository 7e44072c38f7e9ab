import { StyleSheet, View } from 'react-native';
import { Icon, type IconName } from '@/presentation/Icon';
import { color } from '@/presentation/tokens/colours';
import { radius, space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';

type OutcomeBadgeProps = { icon: IconName; isDanger?: boolean };

/** The large round picture of how something stands. */
export function OutcomeBadge({ icon, isDanger = false }: OutcomeBadgeProps) {
  const { paint } = usePresentation();
  return (
    <View aria-hidden style={paint([styles.badge, isDanger && styles.danger])}>
      <Icon name={icon} size="2xl" color={isDanger ? color.dangerText : color.textBrand} />
    </View>
  );
}

const styles = StyleSheet.create({
  badge: {
    alignItems: 'center',
    justifyContent: 'center',
    width: space[24],
    height: space[24],
    borderRadius: radius.pill,
    backgroundColor: color.surfaceHomeWash,
  },
  danger: { backgroundColor: color.dangerBg },
});
