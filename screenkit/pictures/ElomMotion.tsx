/*
 * Shows either a running clip of the mascot or its still, in a square box hidden from the screen
 * reader. The run state says for which play it counts, whether the run is over and how many rests
 * have passed. MotionImage reports the end of a run, which brings the still; in a loop with a
 * rest, a timer then starts the next run. A loop without a rest gets no run time and repeats by
 * itself. Under reduced motion only the still shows.
 */
import { Image } from 'expo-image';
import { useEffect, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { systemClock } from '@/platform/clock';
import { useReduceMotion } from '@/platform/reduceMotion';
import { MotionImage } from './MotionImage';

const GREETING_STILL = require('@/assets/mascots/motion/greeting-still.webp');

/**
 * runMs is the time after which a run counts as over, so it has to fit the length of its clip.
 */
const CLIPS = {
  greeting: {
    source: require('@/assets/mascots/motion/greeting-320.webp'),
    still: GREETING_STILL,
    runMs: 8000,
  },
  'greeting-large': {
    source: require('@/assets/mascots/motion/greeting-480.webp'),
    still: GREETING_STILL,
    runMs: 8000,
  },
  creating: {
    source: require('@/assets/mascots/motion/creating-400.webp'),
    still: require('@/assets/mascots/motion/creating-still.webp'),
    runMs: 6000,
  },
};

type ElomMotionProps = {
  clip: keyof typeof CLIPS;
  size: number;
  /** "once" ends with the still, "loop" begins again and again. */
  mode: 'once' | 'loop';
  /** False shows a loop's still. */
  playing?: boolean;
  /** How long a loop shows its still after each run. */
  restMs?: number;
  /** Each change starts the clip again. */
  play?: number;
  style?: StyleProp<ViewStyle>;
};

/** A short clip of the mascot, with a still in its place whenever it does not play. */
export function ElomMotion({
  clip,
  size,
  mode,
  playing = true,
  restMs,
  play = 0,
  style,
}: ElomMotionProps) {
  const { source, still, runMs } = CLIPS[clip];
  const reduceMotion = useReduceMotion();
  const [run, setRun] = useState({ play, isOver: false, rests: 0 });
  // Set while rendering, so that React starts over with the fresh state before a still of the old
  // run can show.
  if (run.play !== play) setRun({ play, isOver: false, rests: 0 });

  const isLoop = mode === 'loop';
  const rests = isLoop && restMs !== undefined;
  // A pause during the rest ends its timer; when playing comes back, the rest begins anew with its
  // full length.
  const isResting = rests && run.isOver && playing && !reduceMotion;
  useEffect(() => {
    if (!isResting || restMs === undefined) return;
    return systemClock.after(restMs, () =>
      setRun((last) => ({ ...last, isOver: false, rests: last.rests + 1 })),
    );
  }, [isResting, restMs]);

  // "once" takes no notice of playing. A loop paused in the middle of a run loses its MotionImage,
  // and so begins from the first frame when it goes on.
  const plays = !reduceMotion && !run.isOver && (playing || !isLoop);
  // The key holds the clip and the play, so a change of either in the middle of a run mounts a new
  // image instead of going on with the old one.
  return (
    <View aria-hidden style={[{ width: size, height: size }, style]}>
      {plays ? (
        <MotionImage
          key={`${clip} ${run.play} ${run.rests}`}
          source={source}
          still={still}
          runMs={rests || !isLoop ? runMs : undefined}
          onRunOver={() => setRun((last) => ({ ...last, isOver: true }))}
        />
      ) : (
        <Image
          source={still}
          contentFit="contain"
          transition={0}
          cachePolicy="memory"
          accessibilityLabel=""
          style={styles.image}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ image: { width: '100%', height: '100%' } });
