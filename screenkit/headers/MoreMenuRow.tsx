import { StyleSheet, Text, View } from 'react-native';
import { cardRow, hairline } from '@/presentation/cardParts';
import { Icon, type IconName } from '@/presentation/Icon';
import { PressSurface, ROW_PRESS_DELAY } from '@/presentation/PressSurface';
import { color } from '@/presentation/tokens/colours';
import { space } from '@/presentation/tokens/sizes';
import { typeface } from '@/presentation/tokens/type';
import { usePresentation } from '@/presentation/usePresentation';

export type MoreMenuItem = {
  /** An English text to translate, different from those of the other items. */
  label: string;
  icon: IconName;
  onPress: () => void;
  disabled?: boolean;
  tone?: 'danger';
  /** Waits until the menu has gone: for an item that opens a question. */
  afterDismiss?: boolean;
};

type MoreMenuRowProps = { item: MoreMenuItem; isFirst: boolean; onPress: () => void };

export const MENU_LABEL = typeface('sansRegular', 'sm', 'normal');

export function MoreMenuRow({ item, isFirst, onPress }: MoreMenuRowProps) {
  const { paint, text, tint } = usePresentation();
  const ink = inkOf(item);
  return (
    <>
      {!isFirst && <View style={paint(styles.line)} />}
      <PressSurface
        role="button"
        aria-label={text(item.label)}
        aria-disabled={item.disabled}
        disabled={item.disabled}
        onPress={onPress}
        pressDelay={ROW_PRESS_DELAY}
        faceStyle={styles.row}
      >
        <Icon name={item.icon} color={ink} />
        <Text style={[styles.label, { color: tint(ink) }]}>{text(item.label)}</Text>
      </PressSurface>
    </>
  );
}

function inkOf({ disabled, tone }: MoreMenuItem): string {
  if (disabled) return color.textDisabled;
  return tone === 'danger' ? color.dangerText : color.textPrimary;
}

const styles = StyleSheet.create({
  line: { ...hairline, marginHorizontal: space[4] },
  row: {
    ...cardRow,
    paddingVertical: space[2],
  },
  label: { ...MENU_LABEL, flex: 1 },
});
