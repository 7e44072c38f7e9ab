import type { ComponentType, Ref } from 'react';
import type { ScrollView, ScrollViewProps, ViewStyle } from 'react-native';
import type { AdjustableProps } from './adjustable.types';

export type WheelListProps = Pick<
  ScrollViewProps,
  'children' | 'style' | 'contentContainerStyle' | 'onScroll' | 'onContentSizeChange'
> &
  Pick<AdjustableProps, 'label' | 'value' | 'onStep'> & {
    ref: Ref<ScrollView>;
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
