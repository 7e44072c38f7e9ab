import { useState } from 'react';
import { calendarDay, monthName, parseIsoDate } from '@/domain/schedule/dateKeys';
import { usePresentation } from '../usePresentation';
import { type DateRange, daysOf, monthsOf, startingDate, turnDate, yearsOf } from './dateChoices';
import { WheelPicker } from './WheelPicker';

type DateWheelsProps = {
  value: string | null;
  range: DateRange;
  onSelect: (date: string) => void;
};

/** Puts a date together from month, day and year. */
export function DateWheels({ value, range, onSelect }: DateWheelsProps) {
  const { text } = usePresentation();
  const today = calendarDay();
  const [date, setDate] = useState(() => startingDate(value, range, today.year));
  const chosen = parseIsoDate(date) ?? today;
  const { year, month, day } = chosen;
  return (
    <WheelPicker
      chosen={`${text(monthName(month))} ${day}, ${year}`}
      hint={text('Swipe a column or tap a value.')}
      columns={[
        {
          name: 'month',
          label: 'Month',
          values: monthsOf(year, range),
          selected: month,
          format: (offered) => text(monthName(offered)),
          share: 1.7,
        },
        {
          name: 'day',
          label: 'Day',
          values: daysOf(year, month, range),
          selected: day,
          share: 0.8,
        },
        { name: 'year', label: 'Year', values: yearsOf(range), selected: year, share: 1.1 },
      ]}
      onTurn={(part, turned) =>
        // Two wheels may settle at once, and each must see what the other did.
        setDate((current) => turnDate(parseIsoDate(current) ?? chosen, part, turned, range))
      }
      onDone={() => onSelect(date)}
    />
  );
}
