import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useFontScale } from '@/platform/fontScale';
import { Heading } from '@/presentation/Heading';
import { color } from '@/presentation/tokens/colours';
import { space } from '@/presentation/tokens/sizes';
import { fontSize, tracking, typeface } from '@/presentation/tokens/type';
import { usePresentation } from '@/presentation/usePresentation';
import { LargeTitle } from '../page/LargeTitle';
import { useHeaderScroll } from '../page/screenContexts';
import { FILLED, HeaderFill, HeaderFillContext } from './HeaderFill';
import {
  TAB_HEADER_PADDING_BOTTOM,
  TAB_HEADER_PADDING_TOP,
  TITLE_BLOCK_HEIGHT,
  tabHeaderRowHeight,
} from './headerMetrics';
import type { MoreMenuItem } from './MoreMenuRow';
import { useMoreMenu } from './useMoreMenu';

type TabHeaderProps = {
  /** An English text to translate, as the subtitle when it is a text. */
  title: string;
  subtitle?: ReactNode;
  leading?: ReactNode;
  trailing?: ReactNode;
  moreMenu?: MoreMenuItem[];
  /** What the screen reader calls the menu's button, in English. */
  moreLabel?: string;
  /** Clear until content scrolls under it. */
  translucent?: boolean;
  large?: boolean;
};

/** The header of a tab's first screen. */
export function TabHeader({
  title,
  subtitle,
  leading,
  trailing,
  moreMenu,
  moreLabel,
  translucent = false,
  large = false,
}: TabHeaderProps) {
  const { paint, text } = usePresentation();
  const { top } = useSafeAreaInsets();
  const rowHeight = tabHeaderRowHeight(useFontScale());
  const scrolled = useHeaderScroll();
  const { menu, onHeaderLayout } = useMoreMenu(moreMenu, moreLabel);

  return (
    <HeaderFillContext value={scrolled}>
      <View
        style={[styles.header, { paddingTop: top + TAB_HEADER_PADDING_TOP }]}
        onLayout={onHeaderLayout}
      >
        <HeaderFill fill={translucent ? scrolled : FILLED} />
        {leading}
        <View style={[styles.titles, { minHeight: large ? rowHeight : TITLE_BLOCK_HEIGHT }]}>
          {large ? (
            <LargeTitle>{text(title)}</LargeTitle>
          ) : (
            <Heading aria-level={1} style={paint(styles.title)}>
              {text(title)}
            </Heading>
          )}
          {typeof subtitle === 'string' && subtitle ? (
            <Text style={paint(large ? styles.largeSubtitle : styles.subtitle)}>
              {text(subtitle)}
            </Text>
          ) : (
            subtitle
          )}
        </View>
        {trailing}
        {menu}
      </View>
    </HeaderFillContext>
  );
}

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space[3],
    paddingHorizontal: space[5],
    paddingBottom: TAB_HEADER_PADDING_BOTTOM,
  },
  titles: { flex: 1, justifyContent: 'center' },
  title: {
    // Android cuts off what reaches out of its line. The block counts with a lower one.
    ...typeface('displayBold', 'xl', 'snug'),
    marginVertical: -space[0.5],
    letterSpacing: fontSize.xl * tracking.tight,
    color: color.textPrimary,
  },
  largeSubtitle: { ...typeface('sansRegular', 'base', 'normal'), color: color.textSecondary },
  subtitle: {
    ...typeface('sansRegular', 'sm', 'normal'),
    marginTop: space[0.5],
    color: color.textSecondary,
  },
});
