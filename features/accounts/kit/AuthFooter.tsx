import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { LinearGradient } from '@/platform/views/linearGradient';
import { withAlpha } from '@/presentation/colourText';
import { color } from '@/presentation/tokens/colours';
import { space, zIndex } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { SettledView } from '@/screenkit/page/SettledPage';
import { AUTH_INSET } from './authInset';

/** How far above the footer the content that scrolls under it fades. */
const FADE_HEIGHT = space[6];

type AuthFooterProps = {
  children: ReactNode;
  /** The height of what lies below: the footnote's row. */
  bottom: number;
  /** The height of the phone's own bar, when nothing else lies below. */
  bottomInset: number;
  onHeight: (height: number) => void;
};

/** Holds the main button over the end of the page. */
export function AuthFooter({ children, bottom, bottomInset, onHeight }: AuthFooterProps) {
  const { paint, tint } = usePresentation();
  const page = tint(color.surfacePage, 'background');
  return (
    <SettledView
      style={[paint(styles.footer), { bottom, paddingBottom: bottomInset + space[4] }]}
      onLayout={({ nativeEvent }) => onHeight(Math.ceil(nativeEvent.layout.height))}
    >
      <LinearGradient aria-hidden colors={[withAlpha(page, 0), page]} style={styles.fade} />
      {children}
    </SettledView>
  );
}

const styles = StyleSheet.create({
  footer: {
    position: 'absolute',
    left: 0,
    right: 0,
    zIndex: zIndex.sticky,
    gap: space[3],
    paddingHorizontal: AUTH_INSET,
    paddingTop: space[2],
    backgroundColor: color.surfacePage,
  },
  fade: {
    position: 'absolute',
    top: -FADE_HEIGHT,
    left: 0,
    right: 0,
    height: FADE_HEIGHT,
    pointerEvents: 'none',
  },
});
