import type { ReportClassRow } from '@/features/reports/summary/reportSummary';
import { usePresentation } from '@/presentation/usePresentation';
import { Note } from '@/screenkit/notices/Note';
import { DeliveryReview } from '../delivery/DeliveryStep';
import { channelsOf } from '../delivery/delivery';
import { GuardianAudience } from '../delivery/GuardianAudience';
import { ReviewRow, ReviewRows } from '../frame/composerRows';
import { periodTextOf, type ReportDraft, selectedClasses } from './reportDraft';
import { scopeText } from './scopeText';

type ReportReviewProps = {
  draft: ReportDraft;
  classes: readonly ReportClassRow[];
  onEdit: (step: number) => void;
};

/** Says who gets what, when and by which way, before it is sent. */
export function ReportReview({ draft, classes, onEdit }: ReportReviewProps) {
  const presentation = usePresentation();
  const { text } = presentation;
  const content = [draft.attendance && 'Attendance', draft.grades && 'Grades']
    .filter((section) => section !== false)
    .map((section) => text(section));
  return (
    <>
      <ReviewRows>
        <ReviewRow
          label="Class Scope"
          value={scopeText(draft, classes, presentation)}
          onEdit={() => onEdit(0)}
        />
        <ReviewRow
          label="Reporting Period"
          value={text(periodTextOf(draft))}
          onEdit={() => onEdit(1)}
        />
        <ReviewRow label="Report Content" value={content.join(' · ')} onEdit={() => onEdit(1)} />
        <DeliveryReview delivery={draft.delivery} onEdit={() => onEdit(2)} />
      </ReviewRows>
      <GuardianAudience
        classIds={selectedClasses(draft, classes).map(({ id }) => id)}
        flagIds={[]}
        channels={channelsOf(draft.delivery)}
        draftMode="report"
      />
      <Note title="Queued Does Not Mean Sent">
        {"Follow each message's status and delivery receipt in Messages."}
      </Note>
    </>
  );
}
