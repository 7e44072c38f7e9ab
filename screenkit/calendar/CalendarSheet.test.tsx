import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Modal } from 'react-native';
import { dateKey } from '@/domain/schedule/dateKeys';
import { CalendarSheet, type CalendarSheetProps } from './CalendarSheet';

const MARCH_10 = new Date(2025, 2, 10);
const chosen: string[] = [];
const onDismiss = jest.fn();

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  chosen.length = 0;
});

const sheet = (props: Partial<CalendarSheetProps>) => (
  <CalendarSheet
    visible
    selected={MARCH_10}
    now={MARCH_10}
    minDate="2025-03-05"
    onSelect={(date) => chosen.push(dateKey(date))}
    onDismiss={onDismiss}
    {...props}
  />
);

const passTime = (ms: number) => act(() => jest.advanceTimersByTime(ms));
const layOut = (width: number) => ({ nativeEvent: { layout: { width, height: 600 } } });
const day = (name: RegExp) => screen.getByRole('button', { name });

function renderOpen(props: Partial<CalendarSheetProps>) {
  render(sheet(props));
  fireEvent(screen.UNSAFE_getByType(Modal), 'show');
  fireEvent(screen.getByText('Choose Date'), 'layout', layOut(360));
  fireEvent(screen.getByText('Mon', { includeHiddenElements: true }), 'layout', layOut(360));
  passTime(1000);
}

test.each([
  ['at the tap', false, ['2025-03-12']],
  ['once the sheet is gone', true, []],
])('a day is handed over %s', (_case, commitOnClose, atTap) => {
  renderOpen({ commitOnClose });
  fireEvent.press(day(/March 12/));
  expect(onDismiss).toHaveBeenCalledTimes(1);
  expect(chosen).toEqual(atTap);

  screen.rerender(sheet({ commitOnClose, visible: false }));
  passTime(1000);
  expect(chosen).toEqual(['2025-03-12']);
});

test('a day that was chosen is forgotten when the sheet opens again before it is gone', () => {
  renderOpen({ commitOnClose: true });
  fireEvent.press(day(/March 12/));
  screen.rerender(sheet({ commitOnClose: true, visible: false }));
  passTime(50);
  screen.rerender(sheet({ commitOnClose: true }));
  passTime(1000);
  expect(day(/March 10/)).toBeSelected();
  screen.rerender(sheet({ commitOnClose: true, visible: false }));
  passTime(1000);
  expect(chosen).toEqual([]);
});

test('days outside the bounds take no press', () => {
  renderOpen({});
  fireEvent.press(day(/March 4/));
  fireEvent.press(day(/March 5/));
  expect(chosen).toEqual(['2025-03-05']);
});
