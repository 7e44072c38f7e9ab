import { dateKey } from '@/domain/schedule/dateKeys';
import { Sheet } from '../sheet/Sheet';
import { DateWheels } from './DateWheels';
import { useOpenings } from './WheelPicker';

type DatePickerProps = {
  visible: boolean;
  /** An English text, translated when it is drawn. */
  title?: string;
  /** The key of the date at which the wheels start. */
  value: string | null;
  onSelect: (date: string) => void;
  onDismiss: () => void;
  minDate?: string;
  /** The key of the last date on offer: today, unless another is given. */
  maxDate?: string;
};

/** Asks for a date. What the wheels were turned to is dropped unless it is confirmed. */
export function DatePicker({
  visible,
  title = 'Choose Date',
  minDate = '1900-01-01',
  maxDate = dateKey(),
  onDismiss,
  ...wheels
}: DatePickerProps) {
  const openings = useOpenings(visible);
  return (
    <Sheet visible={visible} onDismiss={onDismiss} title={title} closeLabel={`Cancel ${title}`}>
      <DateWheels key={openings} range={{ minDate, maxDate }} {...wheels} />
    </Sheet>
  );
}
