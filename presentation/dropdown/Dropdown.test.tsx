/*
 * Runs the dropdown through its real sheet and rows: an unknown value, opening and choosing, and
 * the disabled state. Time is faked because the sheet's rows ignore a press that follows the
 * opening too closely.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { DOUBLE_TAP_MS } from '../useSeen';
import { Dropdown } from './Dropdown';

const options = [
  { value: 'k12', label: 'Quarterly' },
  { value: 'own', label: 'Own scale' },
];
const onChange = jest.fn();
const dropdown = { label: 'Grade Scale', options, onChange };

beforeEach(() => {
  // The clock stands still until a test advances it, so two presses in a row happen at the same
  // moment.
  jest.useFakeTimers();
  jest.clearAllMocks();
});

test('a value that no option carries leaves the field and all marks empty', () => {
  render(<Dropdown {...dropdown} value="stale" />);
  fireEvent.press(screen.getByText('Select an option'));
  expect(screen.getAllByRole('radio')).toHaveLength(2);
  expect(screen.queryAllByRole('radio', { checked: true })).toEqual([]);
});

test('opens from its caption, takes no second tap on it, and reports a choice once', () => {
  render(<Dropdown {...dropdown} value="own" />);
  // The caption is searched among hidden elements too, as the default query skips what a screen
  // reader cannot reach.
  fireEvent.press(screen.getByText('Grade Scale', { includeHiddenElements: true }));
  expect(screen.getByRole('button', { expanded: true })).toHaveAccessibilityValue({
    text: 'Own scale',
  });
  const choose = () => fireEvent.press(screen.getByRole('radio', { name: 'Own scale' }));
  choose();
  // No time has passed since the opening press, so this one counts as its second tap and is
  // swallowed.
  expect(onChange).not.toHaveBeenCalled();
  // Once the double-tap span is over, the same press is accepted.
  act(() => jest.advanceTimersByTime(DOUBLE_TAP_MS));
  choose();
  expect(onChange.mock.calls).toEqual([['own']]);
  expect(screen.getByRole('button', { expanded: false })).toBeOnTheScreen();
});

test('stays shut while disabled', () => {
  render(<Dropdown {...dropdown} value="own" disabled />);
  fireEvent.press(screen.getByRole('button', { disabled: true }));
  expect(screen.queryAllByRole('radio')).toEqual([]);
});
