import { StyleSheet, View } from 'react-native';
import Animated, { type SharedValue, useAnimatedStyle } from 'react-native-reanimated';
import { Path, Svg } from 'react-native-svg';
import { ICON_SIZE, ICON_STROKE, space } from '@/presentation/tokens/sizes';

const SIZE = ICON_SIZE.lg;
const BODY =
  'M4.5 6L5.4 19.2A3 3 0 0 0 8.4 22H15.6A3 3 0 0 0 18.6 19.2L19.5 6M9.5 11V17M14.5 11V17';
const LID = 'M3 6H21M8 6L9.4 3A1.8 1.8 0 0 1 11 2H13A1.8 1.8 0 0 1 14.6 3L16 6';

type DeleteActionIconProps = {
  /** How far the lid is open, from 0 to 1. */
  progress: SharedValue<number>;
  color: string;
};

/** A bin that lifts its lid. */
export function DeleteActionIcon({ progress, color }: DeleteActionIconProps) {
  const lid = useAnimatedStyle(() => ({
    transform: [
      { translateY: -space[0.5] * progress.get() },
      { rotate: `${-12 * progress.get()}deg` },
    ],
  }));
  return (
    <View aria-hidden style={styles.icon}>
      <Outline path={BODY} color={color} />
      <Animated.View style={[StyleSheet.absoluteFill, styles.lid, lid]}>
        <Outline path={LID} color={color} />
      </Animated.View>
    </View>
  );
}

const Outline = ({ path, color }: { path: string; color: string }) => (
  <Svg width={SIZE} height={SIZE} viewBox="0 0 24 24" fill="none">
    <Path
      d={path}
      stroke={color}
      strokeWidth={ICON_STROKE}
      strokeLinecap="round"
      strokeLinejoin="round"
    />
  </Svg>
);

const styles = StyleSheet.create({
  icon: { width: SIZE, height: SIZE },
  // The hinge is near the lid's left end.
  lid: { transformOrigin: '25% 25%' },
});
