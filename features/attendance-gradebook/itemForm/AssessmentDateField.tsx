import { isoToUsDate, usDateToIso } from '@/domain/schedule/calendarDates';
import { dateKey } from '@/domain/schedule/dateKeys';
import { DateField } from '@/presentation/pickers/DateField';
import { datesAround } from './itemEntries';

type AssessmentDateFieldProps = {
  /** A date key, or the empty text. */
  value: string;
  onChange: (dateKey: string) => void;
  error?: string;
  disabled: boolean;
};

export function AssessmentDateField({
  value,
  onChange,
  error,
  disabled,
}: AssessmentDateFieldProps) {
  const shown = isoToUsDate(value);
  const today = dateKey();
  return (
    <DateField
      label="Assessment Date"
      optional
      hint="Use the date the assessment is given or planned."
      value={shown}
      onChangeText={(date) => onChange(usDateToIso(date) ?? '')}
      error={error}
      disabled={disabled}
      defaultDate={today}
      {...datesAround(shown === '' ? today : value)}
    />
  );
}
