import { StepIntro } from '@/screenkit/forms/StepIntro';
import { MeetingFields } from '../../schedule/MeetingFields';
import type { ClassWizard } from '../useClassWizard';

/** When and where the class meets. */
export function ScheduleStep({ wizard }: { wizard: ClassWizard }) {
  const { draft, errors, errorSpots, busy, change } = wizard;
  return (
    <>
      <StepIntro
        title="When does it meet?"
        description="The days and time it meets. The room can wait."
        art="class-schedule"
      />
      <MeetingFields
        entries={draft}
        errors={errors}
        spots={errorSpots}
        busy={busy}
        onChange={(changed) =>
          // Whether times are missing depends on the days.
          'room' in changed
            ? change(changed, 'room')
            : change(changed, 'meetingDays', 'startTime', 'endTime')
        }
      />
    </>
  );
}
