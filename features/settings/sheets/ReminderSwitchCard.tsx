import { StyleSheet, Text, View } from 'react-native';
import { InertView } from '@/platform/views/inertView';
import { Icon } from '@/presentation/Icon';
import { PressSurface } from '@/presentation/PressSurface';
import { SettingsIconTile } from '@/presentation/settings/SettingsIconTile';
import { rowStyles } from '@/presentation/settings/settingsStyles';
import { color } from '@/presentation/tokens/colours';
import { radius } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { Toggle } from '@/screenkit/forms/Toggle';

type ReminderSwitchCardProps = {
  isOn: boolean;
  isBlocked: boolean;
  leadMinutes: number;
  onTurn: (on: boolean) => void;
};

/** The whole card is the switch; the toggle in it only shows how it stands. */
export function ReminderSwitchCard({
  isOn,
  isBlocked,
  leadMinutes,
  onTurn,
}: ReminderSwitchCardProps) {
  const { paint, text, format } = usePresentation();
  return (
    <PressSurface
      role="switch"
      aria-checked={isOn}
      aria-disabled={isBlocked}
      aria-label={format(
        'Class Reminders. A notification {0} minutes before each class you teach.',
        [leadMinutes],
      )}
      tone="subtle"
      disabled={isBlocked}
      onPress={() => onTurn(!isOn)}
      radius={radius.xl}
      faceStyle={[rowStyles.row, styles.card]}
    >
      <SettingsIconTile style={isOn ? styles.tileOn : styles.tileOff}>
        <Icon name="class-reminder" color={iconColour(isOn, isBlocked)} />
      </SettingsIconTile>
      <View style={rowStyles.texts}>
        <Text style={paint(rowStyles.label)}>
          {text(isOn ? 'Reminders are on' : 'Reminders are off')}
        </Text>
        <Text style={paint(rowStyles.description)}>
          {text('A notification before each class you teach.')}
        </Text>
      </View>
      <InertView inert>
        <Toggle label="Class Reminders" value={isOn} disabled={isBlocked} onValueChange={onTurn} />
      </InertView>
    </PressSurface>
  );
}

function iconColour(isOn: boolean, isBlocked: boolean) {
  if (isBlocked) return color.textDisabled;
  return isOn ? color.textBrand : color.textPrimary;
}

const styles = StyleSheet.create({
  card: { backgroundColor: color.surfacePage },
  tileOff: { backgroundColor: color.surfaceCard },
  tileOn: { backgroundColor: color.primarySubtle },
});
