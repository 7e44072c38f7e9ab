import { dateFromKey } from '@/domain/schedule/calendarPages';
import { dateKey } from '@/domain/schedule/dateKeys';
import type { ClassDetailModel } from '@/records/classes/classDetailModel';
import { useSchoolYearCalendar } from '@/records/school/schoolCalendar';
import { CalendarSheet } from '@/screenkit/calendar/CalendarSheet';

type RegisterDateSheetProps = {
  schoolClass: ClassDetailModel;
  visible: boolean;
  date: string;
  now: Date;
  commitOnClose: boolean;
  onSelect: (date: string) => void;
  onDismiss: () => void;
};

/** Chooses the day whose register is taken, up to today. */
export function RegisterDateSheet(props: RegisterDateSheetProps) {
  const { schoolClass, date, now, onSelect, ...sheet } = props;
  const calendar = useSchoolYearCalendar(schoolClass.schoolId, schoolClass.schoolYearId);
  return (
    <CalendarSheet
      {...sheet}
      title="Attendance Date"
      selected={dateFromKey(date)}
      now={now}
      classes={[{ meetingDays: schoolClass.meetingDays }]}
      calendar={calendar.data}
      ready={!calendar.loading && calendar.error === null}
      minDate="1900-01-01"
      maxDate={dateKey(now)}
      onSelect={(chosen) => onSelect(dateKey(chosen))}
    />
  );
}
