import { useLayoutEffect, useRef } from 'react';
import { StyleSheet, Text } from 'react-native';
import { useFontScale } from '../fontScale';
import type * as Types from './fittingText.types';

/** A text exactly as wide as its room may still be cut. */
const ROUNDING = 0.01;

/** Browsers don't shrink texts by themselves. */
export const FittingText: Types.FittingText = ({ leastScale, maxFontSizeMultiplier, ...props }) => {
  const text = useRef<Text>(null);
  const typeSize = Math.min(useFontScale(), maxFontSizeMultiplier ?? Number.POSITIVE_INFINITY);
  const { fontSize = 14 } = StyleSheet.flatten(props.style) ?? {};

  useLayoutEffect(() => {
    const element = text.current as unknown as HTMLElement;
    element.style.setProperty('text-size-adjust', `${typeSize * 100}%`);
    element.style.fontSize = `${fontSize}px`;
    // Measured between the page's own layout and its painting, the text asks for no other layout.
    const observer = new ResizeObserver(() => {
      observer.disconnect();
      const content = document.createRange();
      content.selectNodeContents(element);
      const room = element.getBoundingClientRect().width / content.getBoundingClientRect().width;
      const scale = Math.max(leastScale, room - ROUNDING);
      if (room < 1) element.style.fontSize = `${fontSize * scale}px`;
    });
    observer.observe(element);
    return () => observer.disconnect();
  });

  return <Text {...props} ref={text} numberOfLines={1} />;
};
