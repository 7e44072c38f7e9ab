import { Keyboard } from 'react-native';
import { Field } from '@/presentation/fields/Field';
import { ClassTimeRange } from '@/presentation/meetings/ClassTimeRange';
import { WeekdayPicker } from '@/presentation/meetings/WeekdayPicker';
import { usePresentation } from '@/presentation/usePresentation';
import { ErrorSpot, type ErrorSpots } from '@/screenkit/forms/ErrorSpot';
import { FieldGroup } from '@/screenkit/forms/FieldGroup';
import type { ScheduleEntries, ScheduleErrors } from './checkSchedule';

type MeetingFieldsProps = {
  entries: ScheduleEntries;
  errors: ScheduleErrors;
  spots: ErrorSpots;
  busy: boolean;
  onChange: (changed: Partial<ScheduleEntries>) => void;
};

/** When and where a class meets. */
export function MeetingFields({ entries, errors, spots, busy, onChange }: MeetingFieldsProps) {
  const { text } = usePresentation();
  return (
    <>
      <ErrorSpot spots={spots} field="meetingDays">
        <FieldGroup label="Meeting Days" error={errors.meetingDays}>
          <WeekdayPicker
            value={entries.meetingDays}
            onChange={(meetingDays) => onChange({ meetingDays })}
            disabled={busy}
          />
        </FieldGroup>
      </ErrorSpot>
      <ErrorSpot spots={spots} field="startTime">
        <FieldGroup label="Class Time">
          <ClassTimeRange
            start={entries.startTime}
            end={entries.endTime}
            onChange={({ start, end }) => onChange({ startTime: start, endTime: end })}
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
        value={entries.room}
        onChangeText={(room) => onChange({ room })}
        error={errors.room}
        maxLength={60}
        returnKeyType="done"
        onSubmitEditing={Keyboard.dismiss}
        readOnly={busy}
      />
    </>
  );
}
