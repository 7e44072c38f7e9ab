import { useEffect, useRef, useState } from 'react';
import type { LayoutChangeEvent } from 'react-native';
import { Easing, ReduceMotion, useSharedValue, withTiming } from 'react-native-reanimated';
import { useReduceMotion } from '@/platform/reduceMotion';
import { duration } from '@/presentation/tokens/motion';
import type { LargeTitleContent } from './screenContexts';

/** The title that a header publishes, and whether the page has scrolled it away. */
export function useLargeTitle(offered: boolean, collapseAt: (() => number) | undefined) {
  const [published, setPublished] = useState<LargeTitleContent | null>(null);
  const [collapsed, setCollapsed] = useState(false);
  const collapse = useSharedValue(0);
  /** The middle of the title. Until it is laid out, no offset reaches it. */
  const middle = useRef(Number.POSITIVE_INFINITY);
  const reduceMotion = useReduceMotion();
  const content = offered ? published : null;

  useEffect(() => {
    const move = {
      duration: reduceMotion ? 0 : duration.base,
      easing: Easing.out(Easing.cubic),
      reduceMotion: ReduceMotion.Never,
    };
    collapse.set(withTiming(collapsed ? 1 : 0, move));
  }, [collapsed, collapse, reduceMotion]);

  return {
    content,
    collapse,
    collapsed,
    publish: (next: LargeTitleContent | null) =>
      setPublished((current) => (saysTheSame(current, next) ? current : next)),
    onLayout: ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
      middle.current = layout.y + layout.height / 2;
    },
    onScroll: (offset: number) => {
      if (content) setCollapsed(offset >= (collapseAt?.() ?? middle.current));
    },
    expand: () => setCollapsed(false),
  };
}

const saysTheSame = (one: LargeTitleContent | null, other: LargeTitleContent | null) =>
  one?.title === other?.title &&
  one?.subtitle === other?.subtitle &&
  one?.eyebrow === other?.eyebrow;
