import { type ReactNode, useEffect, useRef, useState } from 'react';
import { Modal, StyleSheet, View } from 'react-native';
import { GestureDetector, GestureHandlerRootView } from 'react-native-gesture-handler';
import Animated from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useKeyboardHeight } from '@/platform/keyboard';
import { useIsScreenFocused } from '@/platform/screenFocus';
import { FittingText } from '@/platform/views/fittingText';
import { useWindowSize } from '@/platform/window';
import { Heading } from '../Heading';
import { IconButton } from '../IconButton';
import { SheetInteraction } from '../PressSurface';
import { homeType } from '../textStyles';
import { color } from '../tokens/colours';
import { radius, space } from '../tokens/sizes';
import { useIsLargeType } from '../useIsLargeType';
import { usePresentation } from '../usePresentation';
import { type SheetBody, SheetFooterContent } from './SheetFooterContent';
import { SHEET_OVERDRAG } from './sheetDrag';
import { useSheetMotion } from './useSheetMotion';

export type SheetProps = {
  /** What the owner wants. A sheet never closes itself: it asks through `onDismiss`. */
  visible: boolean;
  children: SheetBody;
  /** Floats over the end of the body. */
  footer?: ReactNode;
  /** Without it the sheet has no close button and can't be dragged away. */
  onDismiss?: () => void;
  /** The sheet is gone: the moment for work that must not happen under it. */
  onClosed?: () => void;
  /** An English text, translated when it is drawn. */
  title?: string;
  /** An English text, translated when it is drawn. */
  closeLabel?: string;
  /** Names a sheet without a title for the screen reader, in English. */
  'aria-label'?: string;
};

/** The bottom sheet of every picker, question and detail. It costs its page nothing until it opens. */
export function Sheet(props: SheetProps) {
  const [isKnown, setKnown] = useState(props.visible);
  if (props.visible && !isKnown) setKnown(true);
  return isKnown && <OpenedSheet {...props} />;
}

/** On a phone the sheet is a window of its own. It leaves with its page, and comes back with it. */
function OpenedSheet({
  visible: isWanted,
  children,
  footer,
  onDismiss,
  onClosed,
  title,
  closeLabel = 'Close',
  'aria-label': label = title,
}: SheetProps) {
  const visible = useIsScreenFocused() && isWanted;
  const { paint, text, spoken } = usePresentation();
  const isLargeType = useIsLargeType();
  const titleStyle = [paint(homeType.section), styles.title];
  const { height } = useWindowSize();
  const { bottom } = useSafeAreaInsets();
  const motion = useSheetMotion({
    visible,
    onDismiss,
    viewportHeight: height,
    bottomInset: bottom,
    keyboardHeight: useKeyboardHeight(),
  });
  useReportOnceGone(isWanted || motion.mounted, onClosed);

  if (!motion.mounted) return null;
  const dismissable = onDismiss !== undefined;
  const bottomPadding = bottom + (footer ? 0 : space[2]) + SHEET_OVERDRAG;

  return (
    <Modal
      transparent
      statusBarTranslucent
      navigationBarTranslucent
      aria-label={text(label)}
      onShow={motion.onShow}
      onRequestClose={() => motion.dismiss()}
    >
      <GestureHandlerRootView style={styles.window}>
        <Animated.View
          aria-hidden
          style={[paint(styles.scrim), motion.scrimStyle]}
          // A press target would take the keyboard's focus first.
          onStartShouldSetResponder={() => visible && dismissable && motion.scrimLive}
          onResponderRelease={() => motion.dismiss()}
        />
        <Animated.View
          style={[
            paint(styles.panel),
            { paddingBottom: bottomPadding, pointerEvents: motion.panelLive ? 'auto' : 'none' },
            motion.panelStyle,
          ]}
          onLayout={({ nativeEvent }) => motion.measure(nativeEvent.layout.height)}
        >
          <GestureDetector gesture={motion.headerGesture}>
            <View>
              <View style={paint(styles.handle)} />
              {title !== undefined && (
                <View style={styles.titleRow}>
                  {isLargeType ? (
                    <Heading style={titleStyle}>{text(title)}</Heading>
                  ) : (
                    <FittingText role="heading" aria-level={2} leastScale={0.7} style={titleStyle}>
                      {text(title)}
                    </FittingText>
                  )}
                  {dismissable && (
                    <IconButton
                      name="close"
                      // A picker makes it from its title, which few translations foresee.
                      label={spoken(
                        closeLabel,
                        text(closeLabel) === closeLabel ? 'Close' : closeLabel,
                      )}
                      variant="outline"
                      size={space[5]}
                      onPress={() => motion.dismiss()}
                    />
                  )}
                </View>
              )}
            </View>
          </GestureDetector>
          <SheetInteraction value={true}>
            {footer ? (
              <SheetFooterContent footer={footer}>{children}</SheetFooterContent>
            ) : typeof children === 'function' ? (
              children(0)
            ) : (
              children
            )}
          </SheetInteraction>
        </Animated.View>
      </GestureHandlerRootView>
    </Modal>
  );
}

function useReportOnceGone(isThere: boolean, onClosed: (() => void) | undefined) {
  const wasThere = useRef(isThere);
  useEffect(() => {
    if (wasThere.current && !isThere) onClosed?.();
    wasThere.current = isThere;
  }, [isThere, onClosed]);
}

const styles = StyleSheet.create({
  window: { flex: 1, justifyContent: 'flex-end' },
  scrim: { ...StyleSheet.absoluteFill, backgroundColor: color.scrim },
  panel: {
    flexShrink: 1,
    width: '100%',
    overflow: 'hidden',
    borderTopLeftRadius: radius['2xl'],
    borderTopRightRadius: radius['2xl'],
    backgroundColor: color.surfaceCard,
  },
  handle: {
    alignSelf: 'center',
    width: space[10],
    height: space[1],
    marginTop: space[2.5],
    marginBottom: space[1],
    borderRadius: radius.pill,
    backgroundColor: color.borderDefault,
  },
  titleRow: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: space[3],
    paddingHorizontal: space[5],
    paddingTop: space[1],
    paddingBottom: space[2],
  },
  title: { flexShrink: 1 },
});
