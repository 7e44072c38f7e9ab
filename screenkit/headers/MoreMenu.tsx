import { useEffect, useRef } from 'react';
import { Modal, Pressable, ScrollView, StyleSheet, View } from 'react-native';
import Animated, {
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useIsScreenFocused } from '@/platform/screenFocus';
import { useWindowSize } from '@/platform/window';
import { color } from '@/presentation/tokens/colours';
import { duration } from '@/presentation/tokens/motion';
import { radius, shadow, space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { useCovering, useSeen } from '@/presentation/useSeen';
import { MENU_LABEL, type MoreMenuItem, MoreMenuRow } from './MoreMenuRow';
import { placeMenu } from './menuGeometry';
import { useLabelWidths } from './useLabelWidths';

type MoreMenuProps = {
  visible: boolean;
  onDismiss: () => void;
  items: MoreMenuItem[];
  /** The height of the header that opens it. */
  anchorHeight: number;
};

const ENTER = { duration: duration.base, easing: Easing.out(Easing.cubic) };
const LEAVE = { duration: duration.fast, easing: Easing.in(Easing.quad) };

/** The overflow menu under a header's right end, as wide as its widest label. */
export function MoreMenu({ visible: isWanted, onDismiss, items, anchorHeight }: MoreMenuProps) {
  const visible = useIsScreenFocused() && isWanted;
  const { paint, text } = usePresentation();
  const insets = useSafeAreaInsets();
  const window = useWindowSize();
  const labels = useLabelWidths(
    items.map((item) => text(item.label)),
    MENU_LABEL,
  );
  const { shown, runAfterwards, motion } = useMenuMotion(visible, labels.isMeasured);
  const isSeen = useSeen(visible);
  if (!shown) return null;

  const { maxHeight, ...place } = placeMenu(labels.widths, { window, insets, anchorHeight });
  const isLive = visible && labels.isMeasured;

  function choose({ onPress, afterDismiss }: MoreMenuItem) {
    if (afterDismiss) runAfterwards(onPress);
    else onPress();
    onDismiss();
  }

  return (
    <Modal
      transparent
      statusBarTranslucent
      navigationBarTranslucent
      aria-label={text('More Actions')}
      onRequestClose={onDismiss}
    >
      <View aria-hidden style={[styles.rulers, { left: insets.left, right: insets.right }]}>
        {labels.rulers}
      </View>
      <Pressable
        role="button"
        aria-label={text('Close Menu')}
        style={[StyleSheet.absoluteFill, !isSeen && styles.untouchable]}
        onPress={onDismiss}
      />
      <Animated.View
        aria-hidden={!isLive}
        style={[
          paint(styles.card),
          place,
          { pointerEvents: isLive && isSeen ? 'auto' : 'none' },
          motion,
        ]}
      >
        <ScrollView
          bounces={false}
          overScrollMode="never"
          showsVerticalScrollIndicator={false}
          style={{ maxHeight }}
          contentContainerStyle={styles.rows}
        >
          {items.map((item, index) => (
            <MoreMenuRow
              key={item.label}
              item={item}
              isFirst={index === 0}
              onPress={() => choose(item)}
            />
          ))}
        </ScrollView>
      </Animated.View>
    </Modal>
  );
}

/** Fades the menu in and out, and runs afterwards what must not happen under it. */
function useMenuMotion(visible: boolean, isMeasured: boolean) {
  const shown = useCovering(visible);
  const afterwards = useRef<(() => void) | null>(null);
  const progress = useSharedValue(0);

  useEffect(() => {
    if (visible) {
      afterwards.current = null;
      if (isMeasured) progress.set(withTiming(1, ENTER));
    } else if (shown) {
      progress.set(withTiming(0, LEAVE));
    } else {
      const run = afterwards.current;
      afterwards.current = null;
      run?.();
    }
  }, [visible, shown, isMeasured, progress]);

  const motion = useAnimatedStyle(() => ({
    opacity: progress.get(),
    transform: [
      { translateY: (progress.get() - 1) * space[2] },
      { scale: 0.96 + 0.04 * progress.get() },
    ],
  }));

  return {
    shown,
    motion,
    runAfterwards: (run: () => void) => {
      afterwards.current = run;
    },
  };
}

const styles = StyleSheet.create({
  rulers: { position: 'absolute', top: 0, opacity: 0, pointerEvents: 'none' },
  card: {
    position: 'absolute',
    overflow: 'hidden',
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: radius.lg,
    borderColor: color.borderDefault,
    backgroundColor: color.surfaceCard,
    boxShadow: shadow.overlay,
  },
  rows: { paddingVertical: space[2] },
  untouchable: { pointerEvents: 'none' },
});
