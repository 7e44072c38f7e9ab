import { usePresentation } from '@/presentation/usePresentation';
import { Note } from '@/screenkit/notices/Note';
import { DeliveryReview } from '../delivery/DeliveryStep';
import { channelsOf } from '../delivery/delivery';
import { GuardianAudience } from '../delivery/GuardianAudience';
import { ReviewRow, ReviewRows } from '../frame/composerRows';
import type { AlertDraft } from './alertDraft';

type AlertReviewProps = { draft: AlertDraft; onEdit: (step: number) => void };

/** Says how many findings are shared with whom, when and by which way, before they are sent. */
export function AlertReview({ draft: { flagIds, delivery }, onEdit }: AlertReviewProps) {
  const { format } = usePresentation();
  return (
    <>
      <ReviewRows>
        <ReviewRow
          label="Open Findings"
          value={format('{0} selected', [flagIds.length])}
          onEdit={() => onEdit(0)}
        />
        <DeliveryReview delivery={delivery} onEdit={() => onEdit(1)} />
      </ReviewRows>
      <GuardianAudience
        classIds={[]}
        flagIds={flagIds}
        channels={channelsOf(delivery)}
        draftMode="alert"
      />
      <Note title="Evidence-Based Alerts">
        Each alert includes the recorded attendance or grade evidence. Contacts and consent are
        checked before queueing.
      </Note>
    </>
  );
}
