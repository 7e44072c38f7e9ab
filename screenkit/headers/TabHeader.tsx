import { type ReactNode, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useFontScale } from '@/platform/fontScale';
import { color } from '@/presentation/tokens/colours';
import { space } from '@/presentation/tokens/sizes';
import { typeface } from '@/presentation/tokens/type';
import { usePresentation } from '@/presentation/usePresentation';
import { HeaderButton } from './HeaderButton';
import {
  TAB_HEADER_PADDING_BOTTOM,
  TAB_HEADER_PADDING_TOP,
  tabHeaderRowHeight,
} from './headerMetrics';
import { MoreMenu, type MoreMenuItem } from './MoreMenu';

export type TabHeaderProps = {
  /** In English, as the subtitle when it is a text. */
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
  moreMenu = [],
  moreLabel = 'More Actions',
  large = false,
}: TabHeaderProps) {
  const { paint, text } = usePresentation();
  const { top } = useSafeAreaInsets();
  const fontScale = useFontScale();
  const [menuOpen, setMenuOpen] = useState(false);
  const [height, setHeight] = useState(0);

  return (
    <View
      style={[styles.header, { paddingTop: top + TAB_HEADER_PADDING_TOP }]}
      onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
    >
      {leading}
      <View style={[styles.titles, { minHeight: large ? tabHeaderRowHeight(fontScale) : 48 }]}>
        <Text role="heading" style={paint(large ? styles.largeTitle : styles.title)}>
          {text(title)}
        </Text>
        {typeof subtitle === 'string' ? (
          <Text style={paint(styles.subtitle)}>{text(subtitle)}</Text>
        ) : (
          subtitle
        )}
      </View>
      {trailing}
      {moreMenu.length > 0 && (
        <HeaderButton
          icon="more"
          label={moreLabel}
          expanded={menuOpen}
          onPress={() => setMenuOpen(true)}
        />
      )}
      <MoreMenu
        visible={menuOpen}
        onDismiss={() => setMenuOpen(false)}
        items={moreMenu}
        anchorHeight={height}
      />
    </View>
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
  largeTitle: { ...typeface('displayBold', '2xl', 'display'), color: color.textPrimary },
  title: { ...typeface('displayBold', 'xl', 'tight'), color: color.textPrimary },
  subtitle: { ...typeface('sansRegular', 'sm', 'normal'), color: color.textSecondary },
});
