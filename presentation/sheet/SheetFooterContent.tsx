import { type ReactNode, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { BlurSource } from '@/platform/views/blur';
import { space } from '../tokens/sizes';
import { BottomBlurBackdrop } from './BottomBlurBackdrop';

/**
 * A sheet's body, or a function that draws it and leaves the given room free at its end: so it can
 * scroll away under the footer, while any other body ends above it.
 */
export type SheetBody = ReactNode | ((bottomPadding: number) => ReactNode);

type SheetFooterContentProps = { footer: ReactNode; children: SheetBody };

/** A body with a footer that floats over its end. */
export function SheetFooterContent({ footer, children }: SheetFooterContentProps) {
  const body = useRef<View>(null);
  const [footerHeight, setFooterHeight] = useState(0);
  const room = footerHeight + space[6];

  return (
    <View style={styles.shrinking}>
      <BlurSource
        ref={body}
        style={[styles.shrinking, typeof children !== 'function' && { paddingBottom: room }]}
      >
        {/* Android cuts off what a child of a blurred view draws beyond itself: the ring of a field. */}
        <View collapsable={false} style={styles.shrinking}>
          {typeof children === 'function' ? children(room) : children}
        </View>
      </BlurSource>
      <View
        style={styles.footer}
        onLayout={({ nativeEvent }) => setFooterHeight(nativeEvent.layout.height)}
      >
        <BottomBlurBackdrop target={body} height={footerHeight + space[8]} />
        <View style={styles.footerContent}>{footer}</View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  shrinking: { flexShrink: 1, minHeight: 0 },
  footer: { position: 'absolute', left: 0, right: 0, bottom: 0 },
  footerContent: { paddingHorizontal: space[5], paddingVertical: space[3] },
});
