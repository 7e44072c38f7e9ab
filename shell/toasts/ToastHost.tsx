import { type ReactNode, useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useOpenKeyboardHeight } from '@/platform/keyboard';
import { useScreenReader } from '@/platform/screenReader';
import { useAppActive } from '@/platform/useAppActive';
import { useWindowSize } from '@/platform/window';
import { zIndex } from '@/presentation/tokens/sizes';
import { ToastCard } from './ToastCard';
import { layOutToasts } from './toastGeometry';
import { type Toast, useToastStore } from './toastStore';
import { useToastStack } from './useToastStack';

/** Shows the toasts at the top of the window, above every screen. */
export function ToastHost() {
  const toasts = useToastStore((state) => state.toasts);
  return toasts.length > 0 && <Stack toasts={toasts} />;
}

/** Begins folded each time that there are toasts again. */
function Stack({ toasts }: { toasts: readonly Toast[] }) {
  const { stack, expanded, settle, rest, dismissOne, dismissGroup } = useToastStack();
  const [heights, setHeights] = useState<ReadonlyMap<number, number>>(new Map());
  const hasScreenReader = useScreenReader();
  const isActive = useAppActive();
  const window = useWindowSize();
  const keyboardHeight = useOpenKeyboardHeight();
  const layout = layOutToasts(
    {
      window,
      insets: useSafeAreaInsets(),
      keyboardTop: keyboardHeight > 0 ? window.height - keyboardHeight : Number.POSITIVE_INFINITY,
    },
    toasts.map(({ id }) => heights.get(id)),
  );
  const ids = toasts.map(({ id }) => id);
  const areMeasured = ids.every((id) => heights.has(id));
  // The front card is as high as its text by itself, so it shows at once. With an action, what has to
  // be found out first is where that fits.
  const showsAtOnce = (toast: Toast, index: number) => index === 0 && !toast.action;
  const noteHeight = (id: number, height: number) =>
    setHeights((known) => (known.get(id) === height ? known : new Map(known).set(id, height)));

  // A screen reader reads one card after another, so none may hide behind another. For everybody
  // else a last card folds the stack, or the next toast would join a column that stays.
  // biome-ignore lint/correctness/useExhaustiveDependencies: the stack's own motion asks for nothing.
  useEffect(() => {
    if (hasScreenReader) rest(true);
    else if (toasts.length === 1) rest(false);
  }, [hasScreenReader, toasts]);

  const scrolls = expanded && layout.scrollable;
  const { top, height, spreadHeight } = layout;
  return (
    <Area height={top + height} scrolledHeight={scrolls ? top + spreadHeight : null}>
      {toasts.map((toast, index) => (
        <ToastCard
          key={toast.id}
          toast={toast}
          index={index}
          ids={ids}
          stack={stack}
          layout={layout}
          expanded={expanded}
          known={heights.has(toast.id)}
          measured={areMeasured || showsAtOnce(toast, index)}
          // Only the front toast counts down, and none of those that were spread to be read.
          paused={index > 0 || !isActive || hasScreenReader || expanded}
          onMeasure={noteHeight}
          onRest={rest}
          onSettle={settle}
          onDismiss={dismissOne}
          onDismissAll={dismissGroup}
        />
      ))}
    </Area>
  );
}

type AreaProps = { height: number; scrolledHeight: number | null; children: ReactNode };

/**
 * Where the cards stand. It scrolls only when it must: on Android a ScrollView takes every touch in it
 * from the screen below, whatever its `pointerEvents` say.
 */
function Area({ height, scrolledHeight, children }: AreaProps) {
  if (scrolledHeight === null) {
    return <View style={[styles.area, styles.open, { height }]}>{children}</View>;
  }
  return (
    <ScrollView
      bounces={false}
      overScrollMode="never"
      keyboardShouldPersistTaps="handled"
      style={[styles.area, { height }]}
      contentContainerStyle={{ height: scrolledHeight }}
    >
      {children}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  area: {
    position: 'absolute',
    // As wide as the window, and from its very top: cards that leave are cut off nowhere else.
    top: 0,
    left: 0,
    right: 0,
    flexGrow: 0,
    zIndex: zIndex.toast,
  },
  // Beside the cards, touches reach the screen.
  open: { pointerEvents: 'box-none' },
});
