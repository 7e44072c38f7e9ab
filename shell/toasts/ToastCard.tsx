import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, {
  type SharedValue,
  useAnimatedStyle,
  useSharedValue,
  withSpring,
  withTiming,
} from 'react-native-reanimated';
import { SeenFirst } from '@/presentation/SeenFirst';
import { borderWidth, radius, shadow } from '@/presentation/tokens/sizes';
import { ToastBody } from './ToastBody';
import { CARD_INSET, foldedPlace, spreadOffset, type ToastLayout } from './toastGeometry';
import { lookOf } from './toastLooks';
import { isToastValid, type Toast } from './toastStore';
import { displayTimeOf, useDisplayTime } from './useDisplayTime';
import { useToastAction } from './useToastAction';
import { EXIT_MARGIN, useCardSwipe, useStackDrag } from './useToastGestures';
import { EXIT, STACK_SPRING, slideOut, type ToastStack } from './useToastStack';

const ENTRANCE = 8;

type ToastCardProps = {
  toast: Toast;
  /** The card's place in the stack: 0 is the front card. */
  index: number;
  /** The ids of all toasts that are drawn. */
  ids: readonly number[];
  stack: ToastStack;
  layout: ToastLayout;
  expanded: boolean;
  /** It has shown already, before the cards began or ceased to scroll. */
  known: boolean;
  /** The cards have their heights and can be shown. */
  measured: boolean;
  paused: boolean;
  onMeasure: (id: number, height: number) => void;
  /** Spreads or folds the stack. */
  onRest: (spread: boolean) => void;
  onSettle: (expanded: boolean) => void;
  onDismiss: (id: number) => void;
  onDismissAll: (ids: readonly number[]) => void;
};

export function ToastCard(props: ToastCardProps) {
  const { toast, index, ids, stack, layout, expanded, measured, paused } = props;
  const { onMeasure, onRest, onSettle, onDismiss: onDismissOne, onDismissAll } = props;
  const onDismiss = () => onDismissOne(toast.id);
  const [held, setHeld] = useState(false);
  const runAction = useToastAction(toast, onDismiss);
  const isBusy = toast.actionState === 'running' || toast.actionState === 'retrying';
  const isFront = index === 0;

  const departing = useSharedValue(false);
  const dragX = useSharedValue(0);
  const dragY = useSharedValue(0);
  const isLeaving = () => departing.get() || stack.leaving.get().includes(toast.id);

  useDisplayTime(displayTimeOf(toast), measured && !paused && !held && !isBusy, () => {
    if (isLeaving()) return;
    departing.set(true);
    slideOut(dragY, -(layout.top + layout.cardHeight + EXIT_MARGIN), onDismiss);
  });
  useValidity(toast, onDismiss);

  const gestures = {
    stack,
    layout,
    ids,
    expanded,
    enabled: !isBusy,
    departing,
    dragX,
    onHold: setHeld,
    onSettle,
    onDismiss,
    onDismissAll,
  };
  const scrolls = expanded && layout.scrollable;
  const swipe = useCardSwipe(gestures);
  const drag = useStackDrag({ ...gestures, enabled: !isBusy && !scrolls });
  const iconDrag = useStackDrag({ ...gestures, enabled: !isBusy && scrolls });
  const isDragged = () =>
    swipe.isSwiping.get() || drag.isDragging.get() || iconDrag.isDragging.get();
  const release = () => {
    if (!isDragged()) setHeld(false);
  };

  const place = useCardPlace({ ...props, dragX, dragY });
  const texts = useAnimatedStyle(() => ({
    opacity: isFront || stack.progress.get() > 0 || stack.peel.get() > 0 ? 1 : 0,
  }));
  const look = lookOf(toast);
  const isReachable = measured && (isFront || expanded);

  return (
    <GestureDetector
      gesture={Gesture.Race(swipe.gesture, drag.gesture)}
      touchAction={scrolls ? 'pan-y' : 'none'}
    >
      <Animated.View
        aria-hidden={!isReachable}
        onTouchStart={() => setHeld(true)}
        onTouchEnd={release}
        onTouchCancel={release}
        style={[
          styles.card,
          {
            left: layout.left + CARD_INSET,
            width: layout.width - 2 * CARD_INSET,
            minHeight: layout.cardHeight,
            zIndex: ids.length - index,
            pointerEvents: isReachable ? 'auto' : 'none',
            backgroundColor: look.fill,
            borderColor: look.border,
          },
          place,
        ]}
      >
        <View style={styles.clip}>
          <Animated.View style={texts}>
            {/* The second tap of a hurried hand reads no toast, and must neither close nor undo it. */}
            <SeenFirst shown={index}>
              <ToastBody
                toast={toast}
                look={look}
                hostWidth={layout.width}
                isBusy={isBusy}
                iconDrag={iconDrag.gesture}
                onAction={() => {
                  if (!isLeaving()) void runAction();
                }}
                onMeasure={(height) =>
                  onMeasure(toast.id, Math.ceil(height) + 2 * borderWidth.default)
                }
                onDismiss={onDismiss}
                onDismissAll={() => onDismissAll(ids)}
                onRest={onRest}
              />
            </SeenFirst>
          </Animated.View>
        </View>
      </Animated.View>
    </GestureDetector>
  );
}

/** Takes the toast away as soon as it no longer applies. */
function useValidity(toast: Toast, remove: () => void) {
  const check = useEffectEvent(() => {
    if (!isToastValid(toast)) remove();
  });
  const { validity } = toast;
  useEffect(() => {
    if (!validity) return;
    const stop = validity.subscribe(() => check());
    check();
    return stop;
  }, [validity]);
}

type CardPlaceOptions = Pick<
  ToastCardProps,
  'toast' | 'index' | 'stack' | 'layout' | 'known' | 'measured'
> & {
  dragX: SharedValue<number>;
  dragY: SharedValue<number>;
};

/** Moves a card between its places in the pile and in the column, and with the finger. */
function useCardPlace(options: CardPlaceOptions) {
  const { toast, index, stack, layout, known, measured, dragX, dragY } = options;
  const { top, cardHeight } = layout;
  const folded = foldedPlace(index, cardHeight);
  const offset = spreadOffset(index, cardHeight);
  const foldedY = useSharedValue(folded.offset);
  const foldedScale = useSharedValue(folded.scale);
  const spreadY = useSharedValue(offset);
  const entrance = useSharedValue(known ? 0 : ENTRANCE);

  const visibility = useSharedValue(known ? 1 : 0);
  const hasEntered = useRef(known);

  // biome-ignore lint/correctness/useExhaustiveDependencies: shared values never change.
  useEffect(() => {
    const move = (value: SharedValue<number>, end: number) =>
      value.set(hasEntered.current ? withSpring(end, STACK_SPRING) : end);
    move(foldedY, folded.offset);
    move(foldedScale, folded.scale);
    move(spreadY, offset);
  }, [folded.offset, folded.scale, offset]);

  useEffect(() => {
    if (!measured || hasEntered.current) return;
    hasEntered.current = true;
    visibility.set(1);
    entrance.set(withTiming(0, EXIT));
  }, [measured, entrance, visibility]);

  const { id } = toast;
  return useAnimatedStyle(() => {
    const spread = Math.min(1, Math.max(0, stack.progress.get()));
    const y = foldedY.get() + (spreadY.get() - foldedY.get()) * spread;
    const leaving = stack.leaving.get();
    const lifted = leaving.length === 0 || leaving.includes(id) ? stack.lift.get() : 0;
    return {
      opacity: visibility.get(),
      transform: [
        { translateX: dragX.get() },
        { translateY: top + y + dragY.get() + entrance.get() + stack.pull.get() + lifted },
        { scale: foldedScale.get() + (1 - foldedScale.get()) * spread },
      ],
    };
  });
}

const styles = StyleSheet.create({
  card: {
    position: 'absolute',
    top: 0,
    borderWidth: borderWidth.default,
    borderRadius: radius.xl,
    boxShadow: shadow.card,
  },
  // Clipping the card itself would cut off its shadow.
  clip: {
    flex: 1,
    justifyContent: 'center',
    overflow: 'hidden',
    borderRadius: radius.xl - borderWidth.default,
  },
});
