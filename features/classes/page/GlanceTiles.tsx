import { StyleSheet, Text, View } from 'react-native';
import { useFontScale } from '@/platform/fontScale';
import { FittingText } from '@/platform/views/fittingText';
import { cardShadow } from '@/presentation/cardParts';
import { Icon, type IconName } from '@/presentation/Icon';
import { PressSurface } from '@/presentation/PressSurface';
import { color } from '@/presentation/tokens/colours';
import { borderWidth, radius, space } from '@/presentation/tokens/sizes';
import { typeface } from '@/presentation/tokens/type';
import { usePresentation } from '@/presentation/usePresentation';

export type GlanceTile = {
  key: string;
  icon: IconName;
  /** An English text to translate. */
  label: string;
  /** Already translated. */
  spoken: string;
  onPress: () => void;
  /** The number in the tile's badge, which shows when it is above 0. */
  count?: number;
};

/** The ways from a class page to what belongs to the class. */
export function GlanceTiles({ tiles }: { tiles: readonly GlanceTile[] }) {
  const isLargeType = useFontScale() > 1.15;
  return (
    <View style={styles.row}>
      {tiles.map((tile) => (
        <Tile key={tile.key} tile={tile} isLargeType={isLargeType} />
      ))}
    </View>
  );
}

function Tile({ tile, isLargeType }: { tile: GlanceTile; isLargeType: boolean }) {
  const { paint, text } = usePresentation();
  const { icon, label, spoken, onPress, count = 0 } = tile;
  const shown = text(label);
  // Three words, as in Filipino, don't fit into one line however small they are.
  const isOneLine = !isLargeType && shown.split(' ').length < 3;
  return (
    <PressSurface
      role="button"
      aria-label={spoken}
      radius={radius.lg}
      onPress={onPress}
      containerStyle={isLargeType ? styles.half : styles.quarter}
      faceStyle={styles.tile}
    >
      <View style={paint([styles.face, cardShadow])}>
        <Icon name={icon} size={32} color={color.textPrimary} />
        {count > 0 && (
          <View style={paint(styles.badge)}>
            <Text style={paint(styles.count)}>{count}</Text>
          </View>
        )}
      </View>
      {isOneLine ? (
        <FittingText leastScale={12 / 14} style={paint(styles.label)}>
          {shown}
        </FittingText>
      ) : (
        <Text numberOfLines={2} style={paint(styles.label)}>
          {shown}
        </Text>
      )}
    </PressSurface>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: space[2] },
  quarter: { flexGrow: 1, flexBasis: '20%' },
  half: { flexGrow: 1, flexBasis: '45%', maxWidth: '50%' },
  tile: { alignItems: 'center', gap: space[2], paddingVertical: space[1] },
  face: {
    width: 64,
    height: 64,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: radius.lg,
    borderColor: color.borderSubtle,
    backgroundColor: color.surfaceCard,
  },
  // Any farther out, the round corner of the tile would cut it off.
  badge: {
    position: 'absolute',
    top: -space[0.5],
    right: -space[0.5],
    minWidth: space[6],
    paddingHorizontal: space[1.5],
    borderWidth: borderWidth.default,
    borderRadius: radius.pill,
    borderColor: color.dangerBorder,
    backgroundColor: color.dangerBg,
  },
  count: {
    ...typeface('sansBold', 'xs', 'normal'),
    textAlign: 'center',
    fontVariant: ['tabular-nums'],
    color: color.dangerText,
  },
  label: {
    ...typeface('sansSemibold', 'sm', 'snug'),
    textAlign: 'center',
    color: color.textPrimary,
  },
});
