import type { ReactNode, RefObject } from 'react';
import { StyleSheet, type View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { KeyboardStickyView } from '@/platform/keyboard';
import { SeenFirst } from '@/presentation/SeenFirst';
import { BottomBlurBackdrop } from '@/presentation/sheet/BottomBlurBackdrop';
import { space, zIndex } from '@/presentation/tokens/sizes';
import { SettledView } from './SettledPage';

type ScreenFooterProps = {
  children: ReactNode;
  /** The page that shows blurred behind the bar. */
  page: RefObject<View | null>;
  height: number;
  onHeight: (height: number) => void;
};

/** The bar at a page's bottom edge. It rides on the open keyboard. */
export function ScreenFooter({ children, page, height, onHeight }: ScreenFooterProps) {
  const { bottom } = useSafeAreaInsets();
  return (
    <KeyboardStickyView
      offset={{ opened: bottom }}
      style={styles.bar}
      onLayout={({ nativeEvent }) => onHeight(Math.ceil(nativeEvent.layout.height))}
    >
      <BottomBlurBackdrop target={page} height={height + space[8]} />
      <SettledView style={[styles.surface, { paddingBottom: bottom + space[3] }]}>
        {/* A bar that appears lies where something else was. */}
        <SeenFirst>{children}</SeenFirst>
      </SettledView>
    </KeyboardStickyView>
  );
}

const styles = StyleSheet.create({
  bar: { position: 'absolute', left: 0, right: 0, bottom: 0, zIndex: zIndex.sticky },
  surface: { paddingHorizontal: space[5], paddingTop: space[3] },
});
