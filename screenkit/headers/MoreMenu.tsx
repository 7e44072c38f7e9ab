import { Modal, Pressable, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Icon, type IconName } from '@/presentation/Icon';
import { PressSurface, ROW_PRESS_DELAY } from '@/presentation/PressSurface';
import { color } from '@/presentation/tokens/colours';
import { layout, radius, shadow, space } from '@/presentation/tokens/sizes';
import { typeface } from '@/presentation/tokens/type';
import { usePresentation } from '@/presentation/usePresentation';

export type MoreMenuItem = {
  /** In English, and different from the other items'. */
  label: string;
  icon: IconName;
  onPress: () => void;
  disabled?: boolean;
  tone?: 'danger';
  /** Waits until the menu has gone: for an item that opens a question. */
  afterDismiss?: boolean;
};

type MoreMenuProps = {
  visible: boolean;
  onDismiss: () => void;
  items: MoreMenuItem[];
  /** The height of the header that opens it. */
  anchorHeight: number;
};

/** The overflow menu under a header's right end. */
export function MoreMenu({ visible, onDismiss, items, anchorHeight }: MoreMenuProps) {
  const { paint, text } = usePresentation();
  const { right } = useSafeAreaInsets();
  return (
    <Modal transparent visible={visible} onRequestClose={onDismiss}>
      <Pressable
        role="button"
        aria-label={text('Close Menu')}
        style={StyleSheet.absoluteFill}
        onPress={onDismiss}
      />
      <View style={[paint(styles.card), { top: anchorHeight + space[1], right: right + space[5] }]}>
        {items.map((item) => {
          const ink = item.disabled
            ? color.textDisabled
            : item.tone === 'danger'
              ? color.dangerText
              : color.textPrimary;
          return (
            <PressSurface
              key={item.label}
              role="button"
              aria-label={text(item.label)}
              disabled={item.disabled}
              pressDelay={ROW_PRESS_DELAY}
              faceStyle={styles.row}
              onPress={() => {
                item.onPress();
                onDismiss();
              }}
            >
              <Icon name={item.icon} color={ink} />
              <Text style={paint([styles.label, { color: ink }])}>{text(item.label)}</Text>
            </PressSurface>
          );
        })}
      </View>
    </Modal>
  );
}

const styles = StyleSheet.create({
  card: {
    position: 'absolute',
    minWidth: layout.menuMinWidth,
    maxWidth: layout.menuMaxWidth,
    paddingVertical: space[2],
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: radius.lg,
    borderColor: color.borderDefault,
    backgroundColor: color.surfaceCard,
    boxShadow: shadow.overlay,
  },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space[3],
    minHeight: layout.touchTarget,
    paddingHorizontal: space[4],
    paddingVertical: space[2],
  },
  label: { ...typeface('sansRegular', 'sm', 'normal'), flexShrink: 1 },
});
