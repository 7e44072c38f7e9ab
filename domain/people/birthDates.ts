/*
 * Judges a birth date against a day that the caller supplies. Each exported function parses the
 * date key first and has its own answer for one that can't be read: a message, false or null.
 * ageInYears asks isBirthday, so an age goes up on the very day that counts as the birthday.
 */
import { type CalendarDay, isLeapYear, parseIsoDate } from '@/domain/schedule/dateKeys';

const EARLIEST_YEAR = 1900;
const YOUNGEST_AGE = 15;

/** What is wrong with a teacher's birth date, given as a date key, or null. */
export function birthDateProblem(birthDate: string, today: CalendarDay): string | null {
  const born = parseIsoDate(birthDate);
  if (!born) {
    return 'Enter a real date, as MM/DD/YYYY.';
  }
  if (born.year < EARLIEST_YEAR) {
    return 'Use a year from 1900 on.';
  }
  // On 29 February 2024 the limit is 29 February 2009, a day that never was; that does no harm, as
  // the parts are compared as plain numbers.
  if (isAfter(born, { ...today, year: today.year - YOUNGEST_AGE })) {
    return 'Check the year. That would make you younger than 15.';
  }
  return null;
}

/**
 * A difference of 0 is falsy, so the month counts only in equal years and the day only in equal
 * months.
 */
function isAfter(a: CalendarDay, b: CalendarDay): boolean {
  return (a.year - b.year || a.month - b.month || a.day - b.day) > 0;
}

/** Whoever was born on 29 February celebrates on the 28th in a common year. */
export function isBirthday(birthDate: string, today: CalendarDay): boolean {
  const born = parseIsoDate(birthDate);
  if (!born || born.month !== today.month) {
    return false;
  }
  const leapDayMoved = born.month === 2 && born.day === 29 && !isLeapYear(today.year);
  return today.day === (leapDayMoved ? 28 : born.day);
}

export function ageInYears(birthDate: string, today: CalendarDay): number | null {
  const born = parseIsoDate(birthDate);
  if (!born) {
    return null;
  }
  // isBirthday is needed for 28 February 2023 and a birth on 29 February 2012: 28 is less than 29,
  // yet the age must be 11.
  const hadBirthday =
    today.month > born.month ||
    (today.month === born.month && today.day >= born.day) ||
    isBirthday(birthDate, today);
  const age = today.year - born.year - (hadBirthday ? 0 : 1);
  // A birth after today gives a negative number, so no age.
  return age < 0 ? null : age;
}
