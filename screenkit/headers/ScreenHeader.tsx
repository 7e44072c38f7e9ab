import { type ReactNode, useLayoutEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { color } from '@/presentation/tokens/colours';
import { layout, space } from '@/presentation/tokens/sizes';
import { typeface } from '@/presentation/tokens/type';
import { usePresentation } from '@/presentation/usePresentation';
import { useLargeTitleSlot } from '../page/screenContexts';
import { BackButton } from './BackButton';
import { BarLine, BarTitle } from './BarTitle';
import { FILLED, HeaderFill, HeaderFillContext } from './HeaderFill';
import type { MoreMenuItem } from './MoreMenuRow';
import { useMoreMenu } from './useMoreMenu';

/** Titles, subtitles and the eyebrow arrive translated: they often hold the teacher's records. */
type ScreenHeaderProps = {
  title?: string;
  /** The bar's title in place of `title`: an empty text shows none. */
  barTitle?: string;
  subtitle?: string;
  /** The bar's subtitle in place of `subtitle`: an empty text shows none. */
  barSubtitle?: string;
  /** A small line above the title. */
  eyebrow?: string;
  onBack?: () => void;
  /** An English text, translated when it is drawn. */
  backLabel?: string;
  /** Takes the place of the back button. */
  leftAction?: ReactNode;
  /** Its button takes the place of `trailing`. */
  moreMenu?: MoreMenuItem[];
  /** An English text, translated when it is drawn. */
  moreLabel?: string;
  trailing?: ReactNode;
  /** Stands before the menu's button or `trailing`. */
  secondaryAction?: ReactNode;
  /** False keeps the title in the bar of this page. */
  largeTitle?: boolean;
};

/** The header of a pushed screen. While the page shows the title large, its bar is clear. */
export function ScreenHeader({
  title,
  barTitle = title,
  subtitle,
  barSubtitle = subtitle,
  eyebrow,
  onBack,
  backLabel = 'Go Back',
  leftAction,
  moreMenu,
  moreLabel,
  trailing,
  secondaryAction,
  largeTitle = true,
}: ScreenHeaderProps) {
  const { paint } = usePresentation();
  const { top } = useSafeAreaInsets();
  const { menu, onHeaderLayout } = useMoreMenu(moreMenu, moreLabel);
  const [leftWidth, setLeftWidth] = useState<number>(layout.touchTarget);
  const hasRight = Boolean(secondaryAction || menu || trailing);
  const [rightWidth, setRightWidth] = useState<number>(hasRight ? layout.touchTarget : 0);

  const sidesWidth = leftWidth + rightWidth;

  const slot = useLargeTitleSlot();
  const isLarge = slot !== null && largeTitle && title !== undefined;
  const publish = isLarge ? slot.publish : undefined;
  useLayoutEffect(() => {
    if (!publish || title === undefined) return;
    publish({ title, subtitle, eyebrow });
    return () => publish(null);
  }, [publish, title, subtitle, eyebrow]);

  const fill = isLarge ? slot.collapse : FILLED;
  const centre = useAnimatedStyle(() => ({
    opacity: fill.get(),
    transform: [{ translateY: (1 - fill.get()) * space[2] }, { scale: 0.97 + 0.03 * fill.get() }],
  }));
  const lines = isLarge ? 1 : 2;

  return (
    <HeaderFillContext value={fill}>
      <View style={[styles.header, { paddingTop: top + space[1] }]} onLayout={onHeaderLayout}>
        <HeaderFill fill={fill} />
        <Side onWidth={setLeftWidth}>
          {leftAction === undefined ? (
            <BackButton label={backLabel} onPress={onBack} />
          ) : (
            leftAction
          )}
        </Side>
        <Balance missing={rightWidth - leftWidth} />
        <Animated.View aria-hidden={isLarge && !slot.collapsed} style={[styles.centre, centre]}>
          {eyebrow ? (
            <Text numberOfLines={1} style={paint(styles.small)}>
              {eyebrow}
            </Text>
          ) : null}
          {/* Browsers shrink a title to the room that it first has. */}
          {barTitle ? <BarTitle key={sidesWidth} title={barTitle} lines={lines} /> : null}
          {barSubtitle ? (
            <BarLine
              key={`${sidesWidth} ${barSubtitle}`}
              lines={lines}
              leastScale={0.8}
              style={paint(styles.small)}
            >
              {barSubtitle}
            </BarLine>
          ) : null}
        </Animated.View>
        <Balance missing={leftWidth - rightWidth} />
        <Side onWidth={setRightWidth}>
          {secondaryAction}
          {menu || trailing}
        </Side>
      </View>
    </HeaderFillContext>
  );
}

type SideProps = { children: ReactNode; onWidth: (width: number) => void };

const Side = ({ children, onWidth }: SideProps) => (
  <View style={styles.side} onLayout={({ nativeEvent }) => onWidth(nativeEvent.layout.width)}>
    {children}
  </View>
);

/**
 * Begins with what its side of the title is narrower than the other and grows with the other's, so that
 * the title stands in the middle. It gives way before the title does.
 */
const Balance = ({ missing }: { missing: number }) => (
  <View style={[styles.balance, { flexBasis: Math.max(0, missing) }]} />
);

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: space[5],
    paddingBottom: space[3],
  },
  side: { flexDirection: 'row', gap: space[2] },
  balance: { flexGrow: 1, flexShrink: 1e6 },
  centre: { flexShrink: 1, alignItems: 'center', gap: space[0.5], paddingHorizontal: space[2] },
  small: {
    ...typeface('sansRegular', 'sm', 'normal'),
    textAlign: 'center',
    color: color.textSecondary,
  },
});
