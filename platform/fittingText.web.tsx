import { useLayoutEffect, useRef } from 'react';
import { Text } from 'react-native';
import type * as Types from './fittingText.types';
import { useFontScale } from './fontScale';

/** Browsers don't fit text by themselves: the words are measured against the line around them. */
export const FittingText: Types.FittingText = ({
  smallest,
  maxFontSizeMultiplier,
  children,
  ...text
}) => {
  const words = useRef<Text>(null);
  const fontScale = Math.max(1, useFontScale());

  useLayoutEffect(() => {
    const span = words.current as unknown as HTMLElement;
    const line = span.parentElement as HTMLElement;
    const shrink = () => {
      const largest = Math.min(1, (maxFontSizeMultiplier ?? fontScale) / fontScale);
      span.style.fontSize = '';
      const fitting = line.clientWidth / span.getBoundingClientRect().width;
      const size = Math.max(smallest / fontScale, Math.min(largest, fitting));
      span.style.fontSize = `${size * 100}%`;
    };
    shrink();
    const sizes = new ResizeObserver(shrink);
    sizes.observe(line);
    return () => sizes.disconnect();
  });

  return (
    <Text {...text} numberOfLines={1}>
      <Text ref={words}>{children}</Text>
    </Text>
  );
};
