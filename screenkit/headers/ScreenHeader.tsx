import { type ReactNode, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { color } from '@/presentation/tokens/colours';
import { layout, space } from '@/presentation/tokens/sizes';
import { typeface } from '@/presentation/tokens/type';
import { usePresentation } from '@/presentation/usePresentation';
import { HeaderButton } from './HeaderButton';
import { MoreMenu, type MoreMenuItem } from './MoreMenu';

/** Titles, subtitles and the eyebrow arrive translated: they often hold the teacher's records. */
export type ScreenHeaderProps = {
  title?: string;
  /** The bar's title in place of `title`: an empty text shows none. */
  barTitle?: string;
  subtitle?: string;
  /** The bar's subtitle in place of `subtitle`: an empty text shows none. */
  barSubtitle?: string;
  /** A small line above the title. */
  eyebrow?: string;
  onBack?: () => void;
  /** In English. */
  backLabel?: string;
  /** Takes the place of the back button. */
  leftAction?: ReactNode;
  /** Its button takes the place of `trailing`. */
  moreMenu?: MoreMenuItem[];
  /** In English. */
  moreLabel?: string;
  trailing?: ReactNode;
  /** Stands before the menu's button or `trailing`. */
  secondaryAction?: ReactNode;
  /** False keeps the title in the bar of this page. */
  largeTitle?: boolean;
};

/** The header of a pushed screen. */
export function ScreenHeader({
  title,
  barTitle = title,
  subtitle,
  barSubtitle = subtitle,
  eyebrow,
  onBack,
  backLabel = 'Go Back',
  leftAction = <HeaderButton icon="back" label={backLabel} onPress={onBack} />,
  moreMenu = [],
  moreLabel = 'More Actions',
  trailing,
  secondaryAction,
}: ScreenHeaderProps) {
  const { paint } = usePresentation();
  const { top } = useSafeAreaInsets();
  const [menuOpen, setMenuOpen] = useState(false);
  const [height, setHeight] = useState(0);

  return (
    <View
      style={[paint(styles.header), { paddingTop: top + space[1] }]}
      onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
    >
      <View style={styles.side}>{leftAction}</View>
      <View style={styles.centre}>
        {eyebrow ? <Text style={paint(styles.small)}>{eyebrow}</Text> : null}
        {barTitle ? (
          <Text role="heading" numberOfLines={2} style={paint(styles.title)}>
            {barTitle}
          </Text>
        ) : null}
        {barSubtitle ? (
          <Text numberOfLines={2} style={paint(styles.small)}>
            {barSubtitle}
          </Text>
        ) : null}
      </View>
      <View style={styles.side}>
        {secondaryAction}
        {moreMenu.length > 0 ? (
          <HeaderButton
            icon="more"
            label={moreLabel}
            expanded={menuOpen}
            onPress={() => setMenuOpen(true)}
          />
        ) : (
          trailing
        )}
      </View>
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
    paddingHorizontal: space[5],
    paddingBottom: space[3],
    backgroundColor: color.surfaceTabHeader,
  },
  side: { flexDirection: 'row', gap: space[2], minWidth: layout.touchTarget },
  centre: { flex: 1, alignItems: 'center', gap: space[0.5], paddingHorizontal: space[2] },
  title: {
    ...typeface('displaySemibold', 'lg', 'display'),
    textAlign: 'center',
    color: color.textPrimary,
  },
  small: {
    ...typeface('sansRegular', 'sm', 'normal'),
    textAlign: 'center',
    color: color.textSecondary,
  },
});
