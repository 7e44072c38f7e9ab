import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { cardRow, cardShadow, rowTexts } from '@/presentation/cardParts';
import { Icon, type IconName } from '@/presentation/Icon';
import { PressSurface } from '@/presentation/PressSurface';
import { SettingsRow } from '@/presentation/settings/SettingsRow';
import { SettingsRows } from '@/presentation/settings/SettingsRows';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { radius, space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { Toggle } from '@/screenkit/forms/Toggle';

type FactProps = {
  /** An English text, translated when it is drawn. */
  label: string;
  /** As given: it may hold the names of classes. */
  value: string;
};

type SelectionRowProps = FactProps & { icon: IconName; onPress: () => void };

/** Shows a choice, and opens the sheet to change it. */
export function SelectionRow({ label, value, ...row }: SelectionRowProps) {
  const { text } = usePresentation();
  const spoken = `${text(label)}: ${value}`;
  return <FactCard {...row} label={label} value={value} spoken={spoken} mark="select" />;
}

type ReviewRowProps = FactProps & { icon?: IconName; onEdit: () => void };

/** Shows what was chosen on an earlier step, and goes back there. */
export function ReviewRow({ icon, label, value, onEdit }: ReviewRowProps) {
  const { text, format } = usePresentation();
  return (
    <FactCard
      icon={icon}
      label={label}
      value={value}
      spoken={format('Edit {0}: {1}', [text(label), value])}
      mark="edit-inline"
      onPress={onEdit}
    />
  );
}

/** The rows of the last step. */
export const ReviewRows = ({ children }: { children: ReactNode }) => (
  <View style={styles.rows}>{children}</View>
);

type FactCardProps = FactProps & {
  icon?: IconName;
  spoken: string;
  mark: IconName;
  onPress: () => void;
};

function FactCard({ icon, label, value, spoken, mark, onPress }: FactCardProps) {
  const { paint, text } = usePresentation();
  return (
    <PressSurface
      role="button"
      aria-label={spoken}
      tone="subtle"
      onPress={onPress}
      radius={radius.xl}
      containerStyle={cardShadow}
      faceStyle={styles.card}
    >
      {icon && <Icon name={icon} color={color.textSecondary} />}
      <View style={rowTexts}>
        <Text style={paint(homeType.meta)}>{text(label)}</Text>
        <Text style={paint(homeType.control)}>{value}</Text>
      </View>
      <Icon name={mark} size="sm" color={color.textSecondary} />
    </PressSurface>
  );
}

type ToggleRowProps = {
  icon: IconName;
  /** An English text to translate, as the detail. */
  title: string;
  detail: string;
  value: boolean;
  onChange: (value: boolean) => void;
};

/** Stands in a `SettingsRows` card. */
export const ToggleRow = ({ icon, title, detail, value, onChange }: ToggleRowProps) => (
  <SettingsRow
    icon={icon}
    label={title}
    subtitle={detail}
    trailing={<Toggle label={title} value={value} onValueChange={onChange} />}
  />
);

type ChannelOptionsProps = {
  email: boolean;
  sms: boolean;
  onEmail: (on: boolean) => void;
  onSms: (on: boolean) => void;
};

export const ChannelOptions = ({ email, sms, onEmail, onSms }: ChannelOptionsProps) => (
  <SettingsRows>
    <ToggleRow
      icon="email"
      title="Email"
      detail="Detailed message for verified email addresses"
      value={email}
      onChange={onEmail}
    />
    <ToggleRow
      icon="sms"
      title="SMS"
      detail="Concise summary for verified mobile numbers"
      value={sms}
      onChange={onSms}
    />
  </SettingsRows>
);

const styles = StyleSheet.create({
  rows: { gap: space[3] },
  card: {
    ...cardRow,
    backgroundColor: color.surfaceCard,
  },
});
