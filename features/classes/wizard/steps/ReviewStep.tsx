import { formatTimeRange } from '@/domain/schedule/scheduleTexts';
import { describeMeetingDays } from '@/presentation/meetings/meetingDays';
import { usePresentation } from '@/presentation/usePresentation';
import { StepIntro } from '@/screenkit/forms/StepIntro';
import { classPreview } from '../classPreview';
import { gradingSummary } from '../gradingSummary';
import type { NewClassDraft } from '../newClassDraft';
import { SubjectPreview } from '../SubjectPreview';
import { SummaryCard, SummaryRow } from '../Summary';
import type { ClassWizard } from '../useClassWizard';

/** Everything entered, before the class is created. */
export function ReviewStep({ wizard }: { wizard: ClassWizard }) {
  const { text, format } = usePresentation();
  const { draft, setup, schools, subjectWeights, goTo } = wizard;
  const { school, code } = setup;
  const grading = gradingSummary(draft, setup, subjectWeights.weights, text);
  return (
    <>
      <StepIntro
        title="Ready to create"
        description="Check the details below. Tap any of them to change it."
      />
      <SubjectPreview preview={classPreview(draft, setup)} />
      <SummaryCard>
        <SummaryRow
          first
          icon="subject"
          label="Subject"
          value={setup.subjectLabel}
          detail={code ? format('Code {0}', [code]) : undefined}
          onEdit={() => goTo(0)}
        />
        <SummaryRow
          icon="learners"
          label="Learners"
          value={`${setup.gradeText ?? 'Grade level'} · ${setup.sectionText ?? 'Section'}`}
          onEdit={() => goTo(1)}
        />
        <SummaryRow icon="grading-system" label="Grading" {...grading} onEdit={() => goTo(2)} />
        <SummaryRow
          icon="schedule"
          label="Schedule"
          value={
            draft.meetingDays.length > 0
              ? describeMeetingDays(draft.meetingDays)
              : text('Not set yet')
          }
          detail={meetingDetail(draft)}
          onEdit={() => goTo(3)}
        />
      </SummaryCard>
      <SummaryCard>
        <SummaryRow
          first
          icon="school"
          label="School"
          value={school?.schoolName ?? text('Not available')}
          detail={school ? format('School year {0}', [school.label]) : undefined}
          onEdit={schools.length > 1 ? () => goTo(0) : undefined}
        />
        <SummaryRow
          icon="privacy"
          label="Who can see it"
          value={text('Only you')}
          detail="A class you add stays private to you, even inside a school."
        />
      </SummaryCard>
    </>
  );
}

function meetingDetail({
  meetingDays,
  startTime,
  endTime,
  room,
}: NewClassDraft): string | undefined {
  const time = startTime && endTime ? formatTimeRange(startTime, endTime) : '';
  const known = [time, room.trim()].filter(Boolean).join(' · ');
  if (known || meetingDays.length > 0) return known || undefined;
  return 'Choose meeting days and times before creating this class.';
}
