import type { ComponentType, Ref } from 'react';
import type { ScrollView, ScrollViewProps, ViewStyle } from 'react-native';

export type WheelListProps = Pick<
  ScrollViewProps,
  'children' | 'style' | 'contentContainerStyle' | 'onScroll' | 'onContentSizeChange'
> & {
  ref: Ref<ScrollView>;
  /** What a screen reader says of the whole wheel. */
  label: string;
  value: { text: string; min: number; max: number; now: number };
  /** A screen reader or a key asks for the row below (1) or above (-1). */
  onStep: (by: 1 | -1) => void;
  /** The height of a row. The list comes to rest only where a row is centred. */
  pitch: number;
  /** Flings go no further than the next row. */
  restrained: boolean;
  /** A finger holds the list, and may be about to scroll it. */
  onHold: () => void;
  onLetGo: () => void;
};

export type WheelList = ComponentType<WheelListProps>;

/** What a row of the list needs besides its own style. */
export type WheelRowStyle = (restrained: boolean) => ViewStyle | undefined;
