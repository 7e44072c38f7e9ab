import { Text, View } from 'react-native';
import { Icon, type IconName } from '@/presentation/Icon';
import { PressSurface, ROW_PRESS_DELAY } from '@/presentation/PressSurface';
import { SettingsIconTile } from '@/presentation/settings/SettingsIconTile';
import { rowStyles } from '@/presentation/settings/settingsStyles';
import { color } from '@/presentation/tokens/colours';
import { usePresentation } from '@/presentation/usePresentation';

type ProfileLinkProps = {
  icon: IconName;
  label: string;
  /** Translated, or the teacher's own. */
  detail: string;
  onPress: () => void;
};

export function ProfileLink({ icon, label, detail, onPress }: ProfileLinkProps) {
  const { paint, text } = usePresentation();
  return (
    <PressSurface
      role="button"
      aria-label={text(label)}
      accessibilityHint={detail}
      tone="subtle"
      pressDelay={ROW_PRESS_DELAY}
      onPress={onPress}
      faceStyle={rowStyles.row}
    >
      <SettingsIconTile>
        <Icon name={icon} color={color.textPrimary} />
      </SettingsIconTile>
      <View style={rowStyles.texts}>
        <Text style={paint(rowStyles.label)}>{text(label)}</Text>
        <Text style={paint(rowStyles.description)}>{detail}</Text>
      </View>
      <Icon name="forward" size="sm" color={color.textTertiary} />
    </PressSurface>
  );
}
