import { StyleSheet, Text, View } from 'react-native';
import { localizedCount } from '@/localisation/locale';
import { FittingText } from '@/platform/views/fittingText';
import { cardShadow } from '@/presentation/cardParts';
import { Figure } from '@/presentation/Figure';
import { Icon, type IconName } from '@/presentation/Icon';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { radius, space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { SkeletonSlot } from '@/screenkit/skeletons/SkeletonSlot';

type ProfileStatProps = { icon: IconName; label: string; value: number; loading: boolean };

/** A count over its name. */
export function ProfileStat({ icon, label, value, loading }: ProfileStatProps) {
  const { paint, text, format } = usePresentation();
  const count = localizedCount(value);
  return (
    <Figure
      label={loading ? format('Loading {0}', [text(label)]) : `${count} ${text(label)}`}
      aria-busy={loading}
      style={paint([styles.tile, cardShadow])}
    >
      <View style={styles.top}>
        <View style={styles.count}>
          <SkeletonSlot inline minWidth={space[8]}>
            <FittingText leastScale={0.8} style={paint(homeType.stat)}>
              {loading ? '—' : count}
            </FittingText>
          </SkeletonSlot>
        </View>
        <Icon name={icon} color={color.textBrand} />
      </View>
      <Text style={paint(homeType.meta)}>{text(label)}</Text>
    </Figure>
  );
}

const styles = StyleSheet.create({
  tile: {
    flex: 1,
    gap: space[1],
    padding: space[4],
    borderRadius: radius.xl,
    backgroundColor: color.surfaceCard,
  },
  top: { flexDirection: 'row', alignItems: 'center', gap: space[2] },
  count: { flex: 1 },
});
