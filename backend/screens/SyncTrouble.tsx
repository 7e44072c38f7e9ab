import { buildSettings } from '@/platform/buildSettings';
import { links } from '@/platform/links';
import { Button } from '@/presentation/Button';
import { usePresentation } from '@/presentation/usePresentation';
import { Callout, CalloutText } from '@/screenkit/notices/Callout';
import { useToast } from '@/shell/toasts/toastStore';
import { failureAdvice, type SyncFailure } from './syncCopy';

type SyncTroubleProps = {
  scanError: string | null;
  failure: SyncFailure | null;
  onCheckAgain: () => void;
};

/** What went wrong with the last run or the last count, and whom to ask. */
export function SyncTrouble({ scanError, failure, onCheckAgain }: SyncTroubleProps) {
  const { format } = usePresentation();
  const toast = useToast();
  const { title, advice } = failureAdvice(failure);
  const { supportEmail } = buildSettings;

  async function contactSupport() {
    const reference = failure?.code ?? 'sync_status';
    const body = `Sync reference: ${reference}. Please help me resume sync.`;
    try {
      await links.open(
        `mailto:${supportEmail}?subject=ELOM%20sync%20help&body=${encodeURIComponent(body)}`,
      );
    } catch {
      toast('Could not open email', {
        tone: 'error',
        description: format('Contact {0} for help with sync.', [supportEmail]),
      });
    }
  }

  return (
    <Callout
      tone="danger"
      icon="sync-error"
      title={scanError ? 'Check saved changes' : title}
      action={
        scanError ? (
          <Button label="Check Again" variant="secondary" onPress={onCheckAgain} />
        ) : (
          <Button label="Contact Support" variant="danger" onPress={contactSupport} />
        )
      }
    >
      <CalloutText>{scanError ?? failure?.message ?? ''}</CalloutText>
      <CalloutText quiet>{advice}</CalloutText>
    </Callout>
  );
}
