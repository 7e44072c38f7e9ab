import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { dateFromKey } from '@/domain/schedule/calendarPages';
import { shortDate } from '@/localisation/dateTexts';
import { useFontScale } from '@/platform/fontScale';
import { useWindowSize } from '@/platform/window';
import { Announced } from '@/presentation/Announced';
import { Heading } from '@/presentation/Heading';
import { Icon, type IconName } from '@/presentation/Icon';
import { SeenFirst } from '@/presentation/SeenFirst';
import { Sheet } from '@/presentation/sheet/Sheet';
import { color, tones } from '@/presentation/tokens/colours';
import { layout, radius, space } from '@/presentation/tokens/sizes';
import { typeface } from '@/presentation/tokens/type';
import { usePresentation } from '@/presentation/usePresentation';
import { SignOutButtons } from './SignOutButtons';
import type { UnsentReason } from './sendUnsentWork';
import { type SignOutStep, useSignOutSteps } from './useSignOutSteps';

type SignOutSheetProps = {
  visible: boolean;
  /** Everything has been sent, or the teacher gives up what has not. */
  onConfirm: () => void;
  onCancel: () => void;
};

const SIDE_BY_SIDE_MARGINS = 2 * space[5] + space[3];

/** Asks before signing out, and sends the teacher's work first. */
export function SignOutSheet({ visible, onConfirm, onCancel }: SignOutSheetProps) {
  const { paint } = usePresentation();
  const { step, sendThenSignOut } = useSignOutSteps(visible, onConfirm);
  const { height, width } = useWindowSize();
  const insets = useSafeAreaInsets();
  const isWide = (width - SIDE_BY_SIDE_MARGINS) / 2 >= 3 * layout.inputHeight;
  const isStacked = useFontScale() >= 1.3 || !isWide;
  const maxHeight = Math.max(
    height - insets.top - insets.bottom - space[20],
    2 * layout.inputHeight,
  );
  const { icon, text: ink, bg } = LOOKS[step.phase];
  const { title, body } = useWords(step);

  return (
    <Sheet
      visible={visible}
      onDismiss={step.phase === 'sending' ? undefined : onCancel}
      aria-label="Sign Out"
    >
      <View style={[styles.content, { maxHeight }]}>
        <ScrollView
          bounces={false}
          overScrollMode="never"
          style={styles.copy}
          contentContainerStyle={styles.copyInset}
        >
          <View aria-hidden style={paint([styles.symbol, { backgroundColor: bg }])}>
            <Icon name={icon} size="lg" color={ink} />
          </View>
          <Announced>
            <Heading style={paint(styles.title)}>{title}</Heading>
          </Announced>
          {body.map((sentence) => (
            <Text key={sentence} style={paint(styles.body)}>
              {sentence}
            </Text>
          ))}
        </ScrollView>
        {/* "Erase and Sign Out" comes to stand where "Sign Out" was pressed. */}
        <SeenFirst shown={step.phase}>
          <SignOutButtons
            phase={step.phase}
            isStacked={isStacked}
            onSignOut={sendThenSignOut}
            onErase={onConfirm}
            onCancel={onCancel}
          />
        </SeenFirst>
      </View>
    </Sheet>
  );
}

function useWords(step: SignOutStep): { title: string; body: string[] } {
  const { text, format } = usePresentation();
  const reasonText = useReasonText();
  switch (step.phase) {
    case 'sending':
      return {
        title: text('Sending your changes…'),
        body: [text('ELOM signs you out as soon as everything has reached your account.')],
      };
    case 'offline':
      return {
        title: text('Connect to sign out'),
        body: [
          text(
            'Signing out sends your changes to ELOM first, so it needs a connection. Your work stays saved on this phone meanwhile.',
          ),
        ],
      };
    case 'unsent': {
      const reason = reasonText(step.reason);
      const warning = text(
        'Signing out now erases them from this phone for good. Stay signed in to keep them and try again later.',
      );
      return {
        title: format(
          step.count === 1
            ? '{0} change has not reached ELOM'
            : '{0} changes have not reached ELOM',
          [step.count],
        ),
        body: reason ? [warning, reason] : [warning],
      };
    }
    default:
      return {
        title: text('Sign out of ELOM?'),
        body: [
          text(
            'ELOM sends your changes first, then signs you out and clears this account’s records from this phone. They stay safe in your account.',
          ),
        ],
      };
  }
}

function useReasonText() {
  const { text, format, dateText } = usePresentation();
  return (reason: UnsentReason): string | null => {
    if (reason === null || typeof reason === 'string') return text(reason);
    const detail =
      'date' in reason ? dateText(shortDate, dateFromKey(reason.date)) : reason.assessment;
    return format('Not saved yet: {0}.', [`${reason.className}, ${detail}`]);
  };
}

type Look = { icon: IconName; text: string; bg: string };

const LEAVING: Look = { icon: 'logout', ...tones.danger };

const LOOKS: Record<SignOutStep['phase'], Look> = {
  checking: LEAVING,
  confirm: LEAVING,
  sending: { icon: 'sync', ...tones.info },
  unsent: { icon: 'sync-error', ...tones.warning },
  offline: { icon: 'offline', ...tones.info },
};

const styles = StyleSheet.create({
  content: {
    gap: space[5],
    flexShrink: 1,
    paddingTop: space[3],
    paddingHorizontal: space[5],
    paddingBottom: space[2],
  },
  // As wide as the sheet, or a browser's focus ring cuts into the text.
  copy: { flexGrow: 0, marginHorizontal: -space[5] },
  copyInset: { gap: space[3], paddingHorizontal: space[5] },
  symbol: {
    alignItems: 'center',
    justifyContent: 'center',
    width: layout.touchTarget,
    height: layout.touchTarget,
    borderRadius: radius.lg,
  },
  title: { ...typeface('displaySemibold', 'lg', 'display'), color: color.textPrimary },
  body: { ...typeface('sansRegular', 'base', 'normal'), color: color.textSecondary },
});
