/*
 * Draws one stop's picture and places it on an arc from the shared position `shown`, so the
 * pictures of neighbouring stops swing past each other. `placeOnArc` does the geometry.
 */
import { Image } from 'expo-image';
import { StyleSheet } from 'react-native';
import Animated, { type SharedValue, useAnimatedStyle } from 'react-native-reanimated';
import { color } from '@/presentation/tokens/colours';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { placeOnArc } from './slideGeometry';
import type { ThemeStop } from './themeStops';

type HeroArtProps = { stop: ThemeStop; at: number; shown: SharedValue<number> };

/** The picture of a stop, which swings by as the thumb moves. */
export function HeroArt({ stop, at, shown }: HeroArtProps) {
  const { tint } = usePresentation();
  // Reading `shown` inside the worklet lets the picture follow a finger without a React render. On
  // its own stop it has opacity 1 and scale 1; a whole stop away it has opacity 0 and scale 0.7.
  const place = useAnimatedStyle(() => {
    const { opacity, translateX, translateY, turn, scale } = placeOnArc(shown.get(), at);
    // The moves stand before the turn, so they run along the bar's axes and not the tilted
    // picture's.
    return {
      opacity,
      transform: [{ translateX }, { translateY }, { rotate: `${turn}deg` }, { scale }],
    };
  });
  return (
    <Animated.View style={[styles.box, place]}>
      <Image
        source={stop.art}
        accessibilityLabel=""
        contentFit="contain"
        tintColor={tint(color.textBrand)}
        style={styles.art}
      />
    </Animated.View>
  );
}

const ART = 52;

const styles = StyleSheet.create({
  box: {
    position: 'absolute',
    alignItems: 'center',
    justifyContent: 'center',
    width: space[16],
    height: space[16],
  },
  art: { width: ART, height: ART },
});
