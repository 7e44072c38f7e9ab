import { useState, useSyncExternalStore } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useScreenFocus } from '@/platform/screenFocus';
import { useAppActive } from '@/platform/useAppActive';
import { useWindowSize } from '@/platform/window';
import { cardShadow } from '@/presentation/cardParts';
import { Figure } from '@/presentation/Figure';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { radius, space, zIndex } from '@/presentation/tokens/sizes';
import { useIsLargeType } from '@/presentation/useIsLargeType';
import { usePresentation } from '@/presentation/usePresentation';
import { useScrolledPast } from '@/screenkit/page/useScrolledPast';
import { ElomMotion } from '@/screenkit/pictures/ElomMotion';
import type { Quote } from '../quotes/quotes';

/** How far the greeting reaches over what follows it. */
export const MASCOT_OVERLAP = 4;

const REST_MS = 16_000;
/** The clip has room around the mascot: it is drawn larger than its box, and moved into it. */
const CLIP_SCALE = 1.25;
const CLIP_CENTRE = 0.545;
const CLIP_GROUND = 0.086;

type HomeGreetingProps = {
  /** Shown as it is, without a translation. */
  greeting: string;
  quote: Quote;
};

/** The mascot greets the teacher with the quote of the day. */
export function HomeGreeting({ greeting, quote }: HomeGreetingProps) {
  const { paint, format } = usePresentation();
  const { width } = useWindowSize();
  const [bottom, setBottom] = useState<number | null>(null);
  const isAway = useScrolledPast(bottom);
  const { isBefore, arrivals } = useArrivals();
  const side = Math.round(Math.min(128, width * (useIsLargeType() ? 0.22 : 0.3)));
  const clip = CLIP_SCALE * side;

  const { text: words, translation, author } = quote;
  const spoken = [greeting, words, translation ? ` (${translation})` : '', author];
  return (
    <View
      style={styles.row}
      onLayout={({ nativeEvent: { layout } }) =>
        setBottom(Math.round(layout.y + layout.height + space[3]))
      }
    >
      <View style={{ width: side, height: side }}>
        <ElomMotion
          clip="greeting"
          mode="loop"
          restMs={REST_MS}
          playing={isBefore && !isAway}
          play={arrivals}
          size={Math.round(clip)}
          style={[
            styles.clip,
            { left: side / 2 - clip * CLIP_CENTRE, bottom: -clip * CLIP_GROUND },
          ]}
        />
      </View>
      <Figure
        label={format('{0} Quote of the day: {1}{2}, {3}.', spoken)}
        style={[paint([styles.card, cardShadow]), { marginBottom: Math.round(side * 0.18) }]}
      >
        <Text role="heading" style={paint(homeType.greeting)}>
          {greeting}
        </Text>
        <Text style={paint(homeType.quote)}>{`“${words}”`}</Text>
        {translation && <Text style={paint(homeType.quoteNote)}>{translation}</Text>}
        <Text style={paint(homeType.quoteAuthor)}>{`— ${author}`}</Text>
      </Figure>
    </View>
  );
}

/** Whether the teacher has Home before them, and how often they have come back to it. */
function useArrivals() {
  const focus = useScreenFocus();
  const isFocused = useSyncExternalStore(focus.subscribe, focus.isFocused);
  const isBefore = useAppActive() && isFocused;
  const [seen, setSeen] = useState({ isBefore, arrivals: 0 });
  if (seen.isBefore !== isBefore) {
    setSeen({ isBefore, arrivals: seen.arrivals + Number(isBefore) });
  }
  return seen;
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'flex-end',
    gap: space[2],
    marginBottom: -MASCOT_OVERLAP,
    zIndex: zIndex.raised,
  },
  clip: { position: 'absolute', pointerEvents: 'none' },
  card: {
    flex: 1,
    gap: space[1],
    paddingHorizontal: space[4],
    paddingVertical: space[3],
    borderRadius: radius.xl,
    borderBottomLeftRadius: radius.xs,
    backgroundColor: color.surfaceCard,
  },
});
