import { useEffect } from 'react';
import type { ViewStyle } from 'react-native';
import type * as Types from './keyboardScroll.types';

/** Browsers bring the focused field into sight by themselves: they only need to know how far. */
export const KeyboardScroll: Types.KeyboardScroll = ({
  scroller: Scroller,
  bottomOffset,
  style,
  ...props
}) => {
  // A page's first field takes the focus before the height of the footer below it is known.
  // biome-ignore lint/correctness/useExhaustiveDependencies: the offset says when
  useEffect(() => {
    const focused = document.activeElement;
    if (focused instanceof HTMLInputElement) focused.scrollIntoView({ block: 'nearest' });
  }, [bottomOffset]);

  return (
    <Scroller
      {...props}
      // React Native's browser views would take the focus away at any scrolling, not only by a finger.
      keyboardDismissMode={undefined}
      // The arrow keys scroll what has the focus.
      tabIndex={0}
      style={[style, { scrollPaddingBottom: bottomOffset } as ViewStyle]}
    />
  );
};
