import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { DOUBLE_TAP_MS } from '../useSeen';
import { DateField } from './DateField';
import { TimeSelect } from './TimeSelect';

const report = jest.fn();
beforeEach(() => {
  jest.useFakeTimers({ now: new Date(2026, 8, 14) });
  report.mockClear();
});

/** Presses, and looks at what comes up before the next press. */
function press(name: string) {
  fireEvent.press(screen.getByRole('button', { name }));
  act(() => jest.advanceTimersByTime(DOUBLE_TAP_MS));
}
const turn = (wheel: string, direction: 'increment' | 'decrement') =>
  fireEvent(screen.getByRole('slider', { name: wheel }), 'accessibilityAction', {
    nativeEvent: { actionName: direction },
  });

test('a time is written when it is confirmed, and dropped otherwise', () => {
  render(<TimeSelect label="Time" placeholder="Choose time" value="" onChange={report} />);
  press('Time, required');
  turn('Hour', 'increment');
  expect(screen.getByRole('button', { name: 'Done' })).toBeDisabled();
  press('Cancel Time');
  expect(report).not.toHaveBeenCalled();

  press('Time, required');
  press('Done');
  expect(report.mock.calls).toEqual([['07:00']]);
});

test('no class ends after midnight', () => {
  render(<TimeSelect label="Time" placeholder="" value="" onChange={report} after="23:55" />);
  press('Time, required');
  expect(screen.getByText('No later times today')).toBeOnTheScreen();
  expect(screen.queryByRole('button', { name: 'Done' })).toBeNull();
});

test('a date is left by confirming, dismissing and clearing', () => {
  const field = (value: string) => (
    <DateField
      label="Birth"
      optional
      showAge
      value={value}
      onChangeText={(text) => report(text)}
      onBlur={() => report('left')}
    />
  );
  render(field('02/29/2012'));
  expect(screen.getByText('14 years old')).toBeOnTheScreen();

  press('Birth, optional, 02/29/2012');
  press('Done');
  expect(report.mock.calls).toEqual([['02/29/2012'], ['left']]);
  press('Birth, optional, 02/29/2012');
  press('Cancel Birth');
  expect(report.mock.calls.slice(2)).toEqual([['left']]);
  press('Remove Birth');
  expect(report.mock.calls.slice(3)).toEqual([[''], ['left']]);

  screen.rerender(field('09/14/2026'));
  expect(screen.getByText('Under 1 year old')).toBeOnTheScreen();
});
