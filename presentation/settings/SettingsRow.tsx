import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useFontScale } from '@/platform/fontScale';
import { Figure } from '../Figure';
import { Icon, type IconName } from '../Icon';
import { PressSurface, ROW_PRESS_DELAY } from '../PressSurface';
import { color } from '../tokens/colours';
import { fontRN, fontSize } from '../tokens/type';
import { unbroken } from '../unbroken';
import { usePresentation } from '../usePresentation';
import { SettingsIconTile } from './SettingsIconTile';
import { rowStyles } from './settingsStyles';

export type SettingsRowProps = {
  icon?: IconName;
  /** Stands in place of the icon. */
  leading?: ReactNode;
  label: string;
  /** The label stays as it is, as a language's own name does. */
  nativeLabel?: boolean;
  subtitle?: string;
  subtitleNumeric?: boolean;
  value?: string;
  /** The value stands under the texts whatever the type size: long ones need the room beside it. */
  valueBelow?: boolean;
  onPress?: () => void;
  /** Shows that a sheet opens, not a page. */
  opensSheet?: boolean;
  tone?: 'default' | 'danger';
  /** Stands in place of the chevron. */
  trailing?: ReactNode;
  /** Shown as it is, without a translation. */
  accessibilityLabel?: string;
};

/** The type size from which on the value would leave the label no room beside it. */
const STACKING_FONT_SCALE = 1.3;

/** A row of a `SettingsRows` card: a button when it has `onPress`, otherwise read as one. */
export function SettingsRow({
  icon,
  leading,
  label,
  nativeLabel = false,
  subtitle,
  subtitleNumeric = false,
  value,
  valueBelow = false,
  onPress,
  opensSheet = false,
  tone = 'default',
  trailing,
  accessibilityLabel,
}: SettingsRowProps) {
  const { paint, text } = usePresentation();
  const isDanger = tone === 'danger';
  const name = nativeLabel ? label : text(label);
  const isStacked = useFontScale() >= STACKING_FONT_SCALE || valueBelow;
  const shownValue = value ? <Text style={paint(styles.value)}>{text(value)}</Text> : null;

  const content = (
    <>
      {leading ??
        (icon && (
          <SettingsIconTile style={isDanger && styles.dangerTile}>
            <Icon name={icon} color={isDanger ? color.dangerText : color.textPrimary} />
          </SettingsIconTile>
        ))}
      <View style={rowStyles.texts}>
        {/* The space keeps its words apart from the next text's where browsers join them. */}
        <Text
          style={paint([rowStyles.label, isDanger && styles.danger])}
        >{`${unbroken(name)} `}</Text>
        {subtitle ? (
          <Text style={paint([rowStyles.description, subtitleNumeric && styles.numeric])}>
            {`${text(subtitle)} `}
          </Text>
        ) : null}
        {isStacked && shownValue}
      </View>
      {!isStacked && shownValue}
      {trailing ??
        (onPress && (
          <Icon name={opensSheet ? 'expand' : 'forward'} size="sm" color={color.textTertiary} />
        ))}
    </>
  );

  const spoken =
    accessibilityLabel ?? [name, text(subtitle), text(value)].filter(Boolean).join('. ');
  // A control at the row's end speaks for itself.
  if (!onPress && trailing) return <View style={rowStyles.row}>{content}</View>;
  if (!onPress) {
    return (
      <Figure label={spoken} style={rowStyles.row}>
        {content}
      </Figure>
    );
  }
  return (
    <PressSurface
      role="button"
      aria-label={spoken}
      tone="subtle"
      pressDelay={ROW_PRESS_DELAY}
      onPress={onPress}
      faceStyle={rowStyles.row}
    >
      {content}
    </PressSurface>
  );
}

const styles = StyleSheet.create({
  dangerTile: { backgroundColor: color.dangerBg },
  danger: { color: color.dangerText },
  numeric: { fontVariant: ['tabular-nums'] },
  value: { fontFamily: fontRN.sansSemibold, fontSize: fontSize.sm, color: color.textBrand },
});
