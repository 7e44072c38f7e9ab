import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { ScrollView } from 'react-native';
import { PickerWheel } from './PickerWheel';

const ROW = 48;
const reports: unknown[] = [];
const scrollTo = jest.spyOn(ScrollView.prototype, 'scrollTo').mockImplementation();

beforeEach(() => {
  jest.useFakeTimers();
  render(
    <PickerWheel
      label="Day"
      values={[1, 2, 3, 4, 5]}
      selected={2}
      rowHeight={ROW}
      rows={5}
      onChange={(value) => reports.push(value)}
      onMoving={(moving) => reports.push(moving ? 'moves' : 'rests')}
    />,
  );
  reports.length = 0;
  scrollTo.mockClear();
});

const passTime = (ms: number) => act(() => jest.advanceTimersByTime(ms));
const list = () => screen.UNSAFE_getByType(ScrollView);
const scrollBy = (rows: number) =>
  fireEvent.scroll(list(), { nativeEvent: { contentOffset: { y: (1 + rows) * ROW } } });

test('settles once the finger is gone and the list lies still', () => {
  fireEvent(list(), 'scrollBeginDrag');
  scrollBy(0.5);
  passTime(1000);
  expect(reports).toEqual(['moves']);

  // The end of the coasting is never told.
  fireEvent(list(), 'scrollEndDrag');
  passTime(100);
  scrollBy(2);
  passTime(119);
  expect(reports).toEqual(['moves']);
  passTime(1);
  expect(reports.slice(0, 3)).toEqual(['moves', 4, 'rests']);
});

test('turns back when the caller keeps its value', () => {
  scrollBy(1);
  passTime(200);
  expect(reports).toContain(3);
  expect(scrollTo).toHaveBeenLastCalledWith({ y: ROW, animated: false });
});

test('a step counts even if the phone is too busy to scroll', () => {
  fireEvent(screen.getByRole('slider'), 'accessibilityAction', {
    nativeEvent: { actionName: 'increment' },
  });
  passTime(480);
  expect(reports.slice(0, 3)).toEqual(['moves', 3, 'rests']);
});

test('two quick steps of a screen reader go two rows', () => {
  const wheel = screen.getByRole('slider', { name: 'Day' });
  fireEvent(wheel, 'accessibilityAction', { nativeEvent: { actionName: 'increment' } });
  fireEvent(wheel, 'accessibilityAction', { nativeEvent: { actionName: 'increment' } });
  expect(scrollTo).toHaveBeenLastCalledWith({ y: 3 * ROW, animated: true });
  scrollBy(2);
  passTime(479);
  expect(reports).toEqual(['moves']);
  passTime(1);
  expect(reports.slice(0, 3)).toEqual(['moves', 4, 'rests']);
});
