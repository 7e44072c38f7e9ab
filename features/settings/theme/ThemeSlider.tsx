/*
 * Shows the theme choice as a picture, its name and description, and a bar with a thumb. `value`
 * comes from the parent and sets `index`, from which the words and the resting thumb follow.
 * Drags, taps and accessibility steps all end in `choose`, which reports through `onChange`; the
 * new choice comes back as `value`. The shared values in `slide` move pictures, thumb and stops
 * together in between.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { GestureDetector } from 'react-native-gesture-handler';
import Animated from 'react-native-reanimated';
import type { ThemePreference } from '@/localisation/devicePreferencesStore';
import { Adjustable } from '@/platform/views/adjustable';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { layout, shadow, space } from '@/presentation/tokens/sizes';
import { typeface } from '@/presentation/tokens/type';
import { usePresentation } from '@/presentation/usePresentation';
import { HeroArt } from './HeroArt';
import { Stop } from './Stop';
import { INSET, LAST } from './slideGeometry';
import { THEME_STOPS } from './themeStops';
import { useThemeSlide } from './useThemeSlide';

type ThemeSliderProps = {
  value: ThemePreference;
  /** Also told when the teacher chooses the same again. */
  onChange: (value: ThemePreference) => void;
};

/** A bar with a thumb to drag, or to send to a stop by a tap. */
export function ThemeSlider({ value, onChange }: ThemeSliderProps) {
  const { paint, text } = usePresentation();
  const [width, setWidth] = useState(0);
  // The width of one stop, 0 until the bar has been laid out. With an inset of 4, a bar 308 wide
  // gives (308 - 8) / 3 = 100. The thumb isn't drawn at 0, and the gestures don't divide by it.
  const segment = width > 0 ? (width - 2 * INSET) / THEME_STOPS.length : 0;
  // A value that no stop has gives -1 from `findIndex`, which becomes the first stop.
  const index = Math.max(
    THEME_STOPS.findIndex((stop) => stop.value === value),
    0,
  );
  const chosen = THEME_STOPS[index] ?? THEME_STOPS[0];
  // Takes an index, and one without a stop changes nothing. Accessibility steps wrap round before
  // they get here: one up from the last is (2 + 1 + 3) % 3 = 0, and one down from the first is (0
  // - 1 + 3) % 3 = 2.
  const choose = (stop: number) => {
    const { value: next } = THEME_STOPS[stop] ?? {};
    if (next) onChange(next);
  };
  const { slide, gesture, thumbStyle } = useThemeSlide(index, segment, choose);

  // The pictures are hidden from screen readers, as the bar speaks the chosen label itself. The
  // thumb comes before the stops, so their icons and names are drawn over it.
  return (
    <View style={styles.slider}>
      <View aria-hidden style={paint(styles.hero)}>
        {THEME_STOPS.map((stop, at) => (
          <HeroArt key={stop.value} stop={stop} at={at} shown={slide.shown} />
        ))}
      </View>
      <View style={styles.words}>
        <Text style={paint(styles.name)}>{text(chosen?.label)}</Text>
        <Text style={paint(styles.line)}>{text(chosen?.description)}</Text>
      </View>
      <GestureDetector gesture={gesture}>
        <Adjustable
          label={text('App theme')}
          value={{ text: text(chosen?.label ?? ''), min: 0, max: LAST, now: index }}
          onStep={(by) => choose((index + by + THEME_STOPS.length) % THEME_STOPS.length)}
          onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
          style={paint(styles.bar)}
        >
          {segment > 0 && (
            <Animated.View style={[paint(styles.thumb), { width: segment }, thumbStyle]} />
          )}
          {THEME_STOPS.map((stop, at) => (
            <Stop
              key={stop.value}
              stop={stop}
              at={at}
              chosen={at === index}
              target={slide.target}
              drag={slide.drag}
              dragging={slide.dragging}
            />
          ))}
        </Adjustable>
      </GestureDetector>
      <Text style={paint(styles.line)}>{text('Slide or tap to change the theme')}</Text>
    </View>
  );
}

const HERO = space[24];
const BAR = layout.touchTarget + space[5];
/**
 * Leaves the same gap above and below the thumb as `left` leaves beside it.
 */
const THUMB = BAR - 2 * INSET;

/**
 * The round hero clips its pictures, so they swing in and out at its edge.
 */
const styles = StyleSheet.create({
  slider: { alignItems: 'center', gap: space[4] },
  hero: {
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    width: HERO,
    height: HERO,
    borderRadius: HERO / 2,
    backgroundColor: color.primarySubtle,
  },
  words: { alignItems: 'center', gap: space[1] },
  name: {
    ...typeface('displayBold', 'xl', 'display'),
    textAlign: 'center',
    color: color.textPrimary,
  },
  line: { ...homeType.body, textAlign: 'center' },
  bar: {
    flexDirection: 'row',
    width: '100%',
    height: BAR,
    paddingHorizontal: INSET,
    borderRadius: BAR / 2,
    backgroundColor: color.surfaceSunken,
  },
  thumb: {
    position: 'absolute',
    top: INSET,
    left: INSET,
    height: THUMB,
    borderRadius: THUMB / 2,
    boxShadow: shadow.card,
    backgroundColor: color.primary,
  },
});
