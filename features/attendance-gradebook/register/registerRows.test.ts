import { classPage, screensAbove } from '../useLeaveTo';
import { requestedDate, shiftDate } from './registerDate';
import { filterRows, type RegisterRow, type RosterFilter } from './rosterFilter';

test.each([
  ['2026-06-01', '2026-06-01'],
  ['2026-09-15', '2026-09-15'],
  ['2026-09-16', '2026-09-15'],
  ['2026-02-30', '2026-09-15'],
  ['2026-6-1', '2026-09-15'],
  [undefined, '2026-09-15'],
  [['2026-06-01'], '2026-09-15'],
])('an address with the date %s opens %s', (parameter, date) => {
  expect(requestedDate(parameter, '2026-09-15')).toBe(date);
});

test('dates are counted by the calendar', () => {
  expect(shiftDate('2028-03-01', -1)).toBe('2028-02-29');
  expect(shiftDate('2026-12-31', 1)).toBe('2027-01-01');
});

const row = (name: string, status: RegisterRow['status']): RegisterRow => ({
  id: name,
  name,
  lrn: '',
  status,
  remark: '',
});
const ROWS = [row('Ana', 'late'), row('Ben', null)];

test.each<[RosterFilter, string[]]>([
  ['all', ['Ana', 'Ben']],
  ['unmarked', ['Ben']],
  ['late', ['Ana']],
])('the filter %s keeps %j', (filter, names) => {
  expect(filterRows(ROWS, filter).map(({ name }) => name)).toEqual(names);
});

test('a register goes back to its class’s page, but over no screen of another class', () => {
  const page = (classId: string) => ({ name: 'classes/[classId]/index', params: { classId } });
  const register = (classId: string) => ({
    name: 'classes/[classId]/attendance',
    params: { classId },
  });
  const overview = { name: 'classes/[classId]/attendance-overview', params: { classId: 'math' } };
  const inbox = { name: 'notifications/index' };
  const toMath = (...screens: { name: string; params?: object }[]) =>
    screensAbove([...screens, register('math')], classPage('math'));
  expect(toMath(page('math'), overview, inbox)).toBe(3);
  expect(toMath(page('math'), register('arts'))).toBe(1);
  expect(toMath(page('arts'))).toBeNull();
});
