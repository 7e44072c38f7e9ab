import { useRef } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { useFontScale } from '@/platform/fontScale';
import { useWindowSize } from '@/platform/window';
import { Button } from '@/presentation/Button';
import { Heading } from '@/presentation/Heading';
import { Icon, type IconName } from '@/presentation/Icon';
import { Sheet } from '@/presentation/sheet/Sheet';
import { color, risk } from '@/presentation/tokens/colours';
import { layout, radius, space } from '@/presentation/tokens/sizes';
import { typeface } from '@/presentation/tokens/type';
import { usePresentation } from '@/presentation/usePresentation';
import { FormFailure } from '../forms/FormFailure';

export type AlertTone = 'info' | 'success' | 'warning' | 'danger';

export type AlertModalProps = {
  visible: boolean;
  /** An icon in place of the tone's own. */
  icon?: IconName;
  tone?: AlertTone;
  /** An English text to translate, as all texts. */
  title: string;
  message: string;
  /** Why the first answer could not be carried out: a toast would lie beneath the sheet. */
  failure?: string | null;
  primaryLabel: string;
  onPrimary: () => void;
  /** The second button needs both its label and its handler. */
  secondaryLabel?: string;
  onSecondary?: () => void;
  /**
   * What a tap outside, a swipe down and the back key do, when that is not the second answer.
   * Without either, only the buttons close the sheet.
   */
  onDismiss?: () => void;
  destructive?: boolean;
  /** The first answer is being carried out. */
  busy?: boolean;
};

/** From this type size on, or with more letters, two labels don't fit side by side. */
const STACKING_FONT_SCALE = 1.3;
const LONGEST_BESIDE = 25;

/** The part of the window that the texts may take before they scroll. */
const MOST_COPY = 0.6;

/** A question or a warning with one or two answers. Its owner hides it. */
export function AlertModal({
  visible,
  tone = 'info',
  icon = TONES[tone].icon,
  title,
  message,
  failure,
  primaryLabel,
  onPrimary,
  secondaryLabel,
  onSecondary,
  onDismiss = onSecondary,
  destructive = false,
  busy = false,
}: AlertModalProps) {
  const { paint, text } = usePresentation();
  const { height } = useWindowSize();
  const copy = useRef<ScrollView>(null);
  const isLargeType = useFontScale() >= STACKING_FONT_SCALE;
  const isStacked =
    isLargeType ||
    [primaryLabel, secondaryLabel].some((label) => (text(label)?.length ?? 0) > LONGEST_BESIDE);
  const { ink, background } = TONES[tone];

  const primary = (
    <View key="primary" style={!isStacked && styles.cell}>
      <Button
        label={primaryLabel}
        onPress={onPrimary}
        variant={destructive ? 'danger-solid' : 'ink'}
        weight="semibold"
        loading={busy}
        fill
        containerStyle={styles.button}
      />
    </View>
  );
  const secondary = secondaryLabel && onSecondary && (
    <View key="secondary" style={!isStacked && styles.cell}>
      <Button
        label={secondaryLabel}
        onPress={onSecondary}
        variant="neutral"
        weight="semibold"
        disabled={busy}
        fill
        containerStyle={styles.button}
      />
    </View>
  );
  const reason = failure && <FormFailure message={failure} />;
  // In a column the safe answer to a destructive question comes first.
  const primaryFirst = isStacked && !destructive;

  return (
    <Sheet visible={visible} onDismiss={busy ? undefined : onDismiss} aria-label={title}>
      <View style={styles.body}>
        <ScrollView
          ref={copy}
          // Who has read a long question to its end would not see why the answer failed.
          onContentSizeChange={() => reason && copy.current?.scrollTo({ y: 0, animated: false })}
          bounces={false}
          overScrollMode="never"
          // Shows that a long question goes on.
          persistentScrollbar
          style={[styles.copy, { maxHeight: height * MOST_COPY }]}
          contentContainerStyle={styles.copyInset}
        >
          {/* Below the texts, it would push the answers out of a small window. */}
          {reason && isLargeType && <View style={styles.reasonFirst}>{reason}</View>}
          <View aria-hidden style={paint([styles.symbol, { backgroundColor: background }])}>
            <Icon name={icon} size="lg" color={ink} />
          </View>
          <Heading style={paint(styles.title)}>{text(title)}</Heading>
          <Text style={paint(styles.message)}>{text(message)}</Text>
        </ScrollView>
        {!isLargeType && reason}
        <View style={isStacked ? styles.column : styles.row}>
          {primaryFirst ? [primary, secondary] : [secondary, primary]}
        </View>
      </View>
    </Sheet>
  );
}

const TONES: Record<AlertTone, { icon: IconName; ink: string; background: string }> = {
  info: { icon: 'info', ink: color.textBrand, background: color.surfacePrimaryTint },
  success: { icon: 'resolved', ink: color.successText, background: color.successBg },
  warning: { icon: 'at-risk', ink: risk.warning.fill, background: risk.warning.bg },
  danger: { icon: 'at-risk', ink: risk.critical.fill, background: risk.critical.bg },
};

const styles = StyleSheet.create({
  body: {
    gap: space[5],
    flexShrink: 1,
    paddingTop: space[3],
    paddingHorizontal: space[5],
    paddingBottom: space[2],
  },
  // As wide as the sheet, or a browser's focus ring cuts into the text.
  copy: { flexGrow: 0, marginHorizontal: -space[5] },
  copyInset: { paddingHorizontal: space[5] },
  reasonFirst: { marginBottom: space[5] },
  symbol: {
    alignItems: 'center',
    justifyContent: 'center',
    width: layout.touchTarget,
    height: layout.touchTarget,
    borderRadius: radius.lg,
  },
  title: {
    ...typeface('displaySemibold', 'lg', 'display'),
    marginTop: space[4],
    color: color.textPrimary,
  },
  message: {
    ...typeface('sansRegular', 'base', 'normal'),
    marginTop: space[3],
    color: color.textSecondary,
  },
  row: { flexDirection: 'row', gap: space[3] },
  column: { gap: space[2] },
  cell: { flex: 1 },
  // As high as the other one, when that needs two lines.
  button: { flexGrow: 1 },
});
