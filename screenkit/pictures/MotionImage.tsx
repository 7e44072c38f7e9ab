import { Image, type ImageSource } from 'expo-image';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { systemClock } from '@/platform/clock';

type MotionImageProps = {
  source: ImageSource;
  /** Stands in until the first frame is there. */
  still: ImageSource;
  /** A run counts as over this long after the first frame. Without it the clip repeats. */
  runMs: number | undefined;
  onRunOver: () => void;
};

/** An animated image that plays from its first frame. */
export function MotionImage({ source, still, runMs, onRunOver }: MotionImageProps) {
  const image = useRef<Image>(null);
  const [isLoaded, setIsLoaded] = useState(false);

  const endRun = useEffectEvent(onRunOver);
  useEffect(() => {
    if (!isLoaded || runMs === undefined) return;
    return systemClock.after(runMs, () => endRun());
  }, [isLoaded, runMs]);

  useEffect(() => {
    const shown = image.current;
    // It is gone either way.
    return () => void shown?.stopAnimating().catch(() => undefined);
  }, []);

  const look = {
    contentFit: 'contain',
    transition: 0,
    cachePolicy: 'memory',
    accessibilityLabel: '',
    style: StyleSheet.absoluteFill,
  } as const;
  return (
    <>
      {!isLoaded && <Image {...look} source={still} />}
      <Image {...look} ref={image} source={source} autoplay onLoad={() => setIsLoaded(true)} />
    </>
  );
}
