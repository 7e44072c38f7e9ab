import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Announced } from '@/presentation/Announced';
import { Icon, type IconName } from '@/presentation/Icon';
import { IconButton } from '@/presentation/IconButton';
import { homeType } from '@/presentation/textStyles';
import { color, tones } from '@/presentation/tokens/colours';
import { ICON_SIZE, radius, space } from '@/presentation/tokens/sizes';
import { typeface } from '@/presentation/tokens/type';
import { usePresentation } from '@/presentation/usePresentation';

export type CalloutTone = 'neutral' | 'info' | 'success' | 'warning' | 'danger';

type CalloutProps = {
  tone?: CalloutTone;
  /** An icon in place of the tone's own. */
  icon?: IconName;
  /** An English text, translated when it is drawn. */
  title?: string;
  /** An English text, or content of its own, such as `CalloutText`. */
  children?: ReactNode;
  action?: ReactNode;
  /** Runs when the notice is closed, which has a button for that only with it. */
  onDismiss?: () => void;
};

/** A notice in a coloured box. Screen readers announce warnings and dangers at once. */
export function Callout({
  tone = 'info',
  icon = TONES[tone].icon,
  title,
  children,
  action,
  onDismiss,
}: CalloutProps) {
  const { paint, text, tint } = usePresentation();
  const { text: ink, bg, urgent } = TONES[tone];
  const box = paint([styles.box, { backgroundColor: bg }]);
  const content = (
    <>
      <View style={[styles.top, onDismiss && styles.corner]}>
        <Icon name={icon} color={ink} />
        {onDismiss && (
          <IconButton
            name="close"
            label="Close"
            variant="plain"
            size={ICON_SIZE.md}
            color={ink}
            onPress={onDismiss}
          />
        )}
      </View>
      {(title || children) && (
        <View style={styles.copy}>
          {title ? <Text style={[styles.title, { color: tint(ink) }]}>{text(title)}</Text> : null}
          {typeof children === 'string' ? <CalloutText>{children}</CalloutText> : children}
        </View>
      )}
      {action}
    </>
  );
  return urgent ? (
    <Announced urgent style={box}>
      {content}
    </Announced>
  ) : (
    <View style={box}>{content}</View>
  );
}

type CalloutTextProps = {
  children: string;
  quiet?: boolean;
  /** False for a text that was composed of translated pieces. */
  translate?: boolean;
};

/** The body text of a callout, for content of its own. */
export function CalloutText({ children, quiet = false, translate = true }: CalloutTextProps) {
  const { paint, text } = usePresentation();
  if (children === '') return null;
  return (
    <Text selectable style={paint(quiet ? homeType.body : homeType.quote)}>
      {translate ? text(children) : children}
    </Text>
  );
}

const TONES: Record<CalloutTone, { icon: IconName; text: string; bg: string; urgent: boolean }> = {
  neutral: { icon: 'info', text: color.textPrimary, bg: color.surfaceSunken, urgent: false },
  info: { icon: 'info', ...tones.info, urgent: false },
  success: { icon: 'resolved', ...tones.success, urgent: false },
  warning: { icon: 'at-risk', ...tones.warning, urgent: true },
  danger: { icon: 'at-risk', ...tones.danger, urgent: true },
};

const styles = StyleSheet.create({
  box: { gap: space[3], padding: space[4], borderRadius: radius.xl },
  top: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  // The close button is larger than its glyph, which stands in the corner like the icon.
  corner: { marginTop: -space[2], marginRight: -space[2], marginBottom: -space[2] },
  copy: { gap: space[0.5] },
  title: typeface('sansBold', 'sm', 'normal'),
});
