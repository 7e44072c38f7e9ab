import type { Ref } from 'react';
import { FlatList, type FlatListProps } from 'react-native';
import type { SharedValue } from 'react-native-reanimated';

export type ScreenListProps<Item> = Omit<FlatListProps<Item>, 'onScroll'> & {
  ref?: Ref<FlatList<Item>>;
  /** Follows the list's offset on the interface thread. */
  scrollY?: SharedValue<number>;
  onScroll?: FlatListProps<Item>['onScroll'];
};

/** The list of a `Screen` with `scroll={false}`. */
export function ScreenList<Item>({ scrollY: _, ...list }: ScreenListProps<Item>) {
  return <FlatList {...list} />;
}
