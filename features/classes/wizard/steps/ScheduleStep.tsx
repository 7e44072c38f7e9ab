import { Keyboard } from 'react-native';
import { Field } from '@/presentation/fields/Field';
import { ClassTimeRange } from '@/presentation/meetings/ClassTimeRange';
import { WeekdayPicker } from '@/presentation/meetings/WeekdayPicker';
import { usePresentation } from '@/presentation/usePresentation';
import { ErrorSpot } from '@/screenkit/forms/ErrorSpot';
import { FieldGroup } from '@/screenkit/forms/FieldGroup';
import { StepIntro } from '@/screenkit/forms/StepIntro';
import type { ClassWizard } from '../useClassWizard';

/** When and where the class meets. */
export function ScheduleStep({ wizard }: { wizard: ClassWizard }) {
  const { text } = usePresentation();
  const { draft, errors, errorSpots, busy, change } = wizard;
  return (
    <>
      <StepIntro
        title="When does it meet?"
        description="The days and time it meets. The room can wait."
        art="class-schedule"
      />
      <ErrorSpot spots={errorSpots} field="meetingDays">
        <FieldGroup label="Meeting Days" error={errors.meetingDays}>
          <WeekdayPicker
            value={draft.days}
            onChange={(days) => change({ days }, 'meetingDays', 'startTime', 'endTime')}
            disabled={busy}
          />
        </FieldGroup>
      </ErrorSpot>
      <ErrorSpot spots={errorSpots} field="startTime">
        <FieldGroup label="Class Time">
          <ClassTimeRange
            start={draft.startTime}
            end={draft.endTime}
            onChange={({ start, end }) =>
              change({ startTime: start, endTime: end }, 'startTime', 'endTime')
            }
            startError={text(errors.startTime)}
            endError={text(errors.endTime)}
            disabled={busy}
          />
        </FieldGroup>
      </ErrorSpot>
      <Field
        label="Room or Location"
        optional
        placeholder={text('e.g. Room 102')}
        value={draft.room}
        onChangeText={(room) => change({ room }, 'room')}
        error={errors.room}
        maxLength={60}
        returnKeyType="done"
        onSubmitEditing={Keyboard.dismiss}
        readOnly={busy}
      />
    </>
  );
}
