import { StyleSheet, Text, View } from 'react-native';
import { Figure } from '@/presentation/Figure';
import { Icon, type IconName } from '@/presentation/Icon';
import { SettingsIconTile } from '@/presentation/settings/SettingsIconTile';
import { rowStyles, settingsStyles } from '@/presentation/settings/settingsStyles';
import { color } from '@/presentation/tokens/colours';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { SkeletonSlot } from '@/screenkit/skeletons/SkeletonSlot';

type CountRowProps = {
  icon?: IconName;
  /** An English text, translated when it is drawn. */
  label: string;
  /** Already translated. */
  count: string;
};

/** A row with a figure at its end, or below the label when it leaves that too little room. */
export function CountRow({ icon, label, count }: CountRowProps) {
  const { paint, text } = usePresentation();
  return (
    <Figure label={`${text(label)}. ${count}`} style={rowStyles.row}>
      {icon && (
        <SettingsIconTile>
          <Icon name={icon} color={color.textPrimary} />
        </SettingsIconTile>
      )}
      <View style={styles.texts}>
        <Text style={paint([rowStyles.label, styles.label])}>{text(label)}</Text>
        <View style={styles.count}>
          <SkeletonSlot inline minWidth={space[6]}>
            <Text style={paint(settingsStyles.count)}>{count}</Text>
          </SkeletonSlot>
        </View>
      </View>
    </Figure>
  );
}

const styles = StyleSheet.create({
  texts: {
    flex: 1,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    columnGap: space[3],
  },
  label: { flexGrow: 1, flexBasis: '45%', maxWidth: '100%' },
  count: { maxWidth: '100%' },
});
