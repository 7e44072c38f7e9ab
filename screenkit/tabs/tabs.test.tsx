/*
 * Checks when tabs count as fitting in one row, and what a press on a tab reports. Each table runs
 * one body over several cases. A case of the first table names only what differs from four English
 * tabs of normal type at a width of 320, because its fields are spread over those defaults.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { AcademicTabs } from './AcademicTabs';
import { RecordTabs } from './RecordTabs';
import { SegmentedTabs } from './SegmentedTabs';
import { fitsInOneRow } from './tabRoom';

test.each([
  ['four tabs on a small phone', {}, true],
  ['a fifth one', { tabs: 5 }, false],
  ['Filipino labels', { language: 'fil', width: 400 }, false],
  ['large type', { fontScale: 1.31, width: 400 }, false],
] as const)('%s', (_case, room, fits) => {
  expect(fitsInOneRow({ language: 'en', fontScale: 1, width: 320, tabs: 4, ...room })).toBe(fits);
});

const OPTIONS = [
  { value: 'a', label: 'Overview' },
  { value: 'b', label: 'Grades' },
];

test.each([
  ['segmented', SegmentedTabs, ['a', 'b']],
  ['record', RecordTabs, ['b']],
] as const)('a press on %s tabs', (_kind, Tabs, told) => {
  const onChange = jest.fn();
  render(<Tabs label="View" options={OPTIONS} value="a" onChange={onChange} />);
  fireEvent.press(screen.getByRole('tab', { name: 'Overview', selected: true }));
  fireEvent.press(screen.getByRole('tab', { name: 'Grades', selected: false }));
  // Flattened, the calls read as one list: segmented tabs report the selected 'a' again, record
  // tabs report only the change to 'b'.
  expect(onChange.mock.calls.flat()).toEqual(told);
});

test('the tabs of a report have a name of their own', () => {
  render(<AcademicTabs options={OPTIONS} value="a" onChange={() => undefined} />);
  expect(screen.getByLabelText('Report view')).toBeTruthy();
});
