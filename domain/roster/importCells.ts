import { dayToKey, isRealDate } from '@/domain/schedule/dateKeys';

const SEX_WORDS = new Map<string, 'M' | 'F'>([
  ['m', 'M'],
  ['male', 'M'],
  ['lalaki', 'M'],
  ['boy', 'M'],
  ['f', 'F'],
  ['female', 'F'],
  ['babae', 'F'],
  ['girl', 'F'],
]);

const YEAR_FIRST = /^(\d{4})-(\d{1,2})-(\d{1,2})$/;
const MONTH_FIRST = /^(\d{1,2})[/.-](\d{1,2})[/.-](\d{4})$/;

/** A date cell as a date key; blank stays blank, and null is a date that can't be read. */
export function parseImportDate(text: string): string | null {
  const cell = text.trim();
  if (!cell) {
    return '';
  }
  const [, typedMonth, typedDay, typedYear] = MONTH_FIRST.exec(cell) ?? [];
  const [, year = typedYear, month = typedMonth, day = typedDay] = YEAR_FIRST.exec(cell) ?? [];
  const date = { year: Number(year), month: Number(month), day: Number(day) };
  return isRealDate(date) ? dayToKey(date) : null;
}

/** A sex cell in English or Filipino; blank stays blank, and null is a word that can't be read. */
export function parseImportSex(text: string): 'M' | 'F' | '' | null {
  const cell = text.trim().toLowerCase();
  return cell ? (SEX_WORDS.get(cell) ?? null) : '';
}
