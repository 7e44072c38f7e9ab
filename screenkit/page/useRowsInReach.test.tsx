/*
 * Checks how many rows useRowsInReach lets a page draw as the page is laid out, scrolled and given
 * more rows. Rows shows nothing but the count, so the tests read it back from the screen. No real
 * layout happens under Jest: settle reports heights and moves the fake clock until the count holds
 * still, and scrollTo sends an offset and then settles. Each test therefore needs fake timers
 * before it renders.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { ScrollView, Text, View } from 'react-native';
import { Screen } from './Screen';
import { useRowsInReach } from './useRowsInReach';

const ROW = 100;

function Rows({ total }: { total: number }) {
  const { count, onLayout } = useRowsInReach(total, 6);
  return (
    <View testID="rows" onLayout={onLayout}>
      <Text>{count}</Text>
    </View>
  );
}

const page = (total: number) => (
  <Screen>
    <Rows total={total} />
  </Screen>
);

/**
 * Looks for a text of digits only, and fails unless exactly one is on the screen.
 */
const drawn = () => Number(screen.getByText(/^\d+$/).props.children);

/** Lays the rows out as often as others are added. */
function settle() {
  // No count is ever -1, so at least one round runs; the loop ends when a whole round adds
  // nothing.
  for (let before = -1; before !== drawn(); ) {
    before = drawn();
    const layout = { x: 0, y: 0, width: 320, height: before * ROW };
    fireEvent(screen.getByTestId('rows'), 'layout', { nativeEvent: { layout } });
    act(() => jest.advanceTimersByTime(100));
  }
}

function scrollTo(y: number) {
  fireEvent.scroll(screen.UNSAFE_getByType(ScrollView), {
    nativeEvent: { contentOffset: { x: 0, y } },
  });
  settle();
}

test('a long list on a page draws what is in sight, and more before the teacher gets there', () => {
  jest.useFakeTimers();
  render(page(4));
  settle();
  expect(drawn()).toBe(4);

  // The limit is still 6 from the short list, so the count is min(6, 349) = 6 before it grows by
  // twelves: 18, 30 and so on.
  screen.rerender(page(349));
  expect(drawn()).toBe(6);
  settle();
  const atTop = drawn();
  expect(atTop).toBeGreaterThan(20);
  expect(atTop).toBeLessThan(70);

  scrollTo(20 * ROW);
  expect(drawn()).toBeGreaterThan(atTop);
  // A scroll to the end of the drawn rows makes their height equal to the offset, which is always
  // within reach, so every turn adds rows and the loop comes to an end.
  for (let end = drawn(); end < 349; end = drawn()) scrollTo(end * ROW);
  expect(drawn()).toBe(349);

  // A total of no more than 6 sets the limit back, so the long list begins at 6 again.
  screen.rerender(page(4));
  screen.rerender(page(349));
  expect(drawn()).toBe(6);
});

test('a row that a sync adds to a short list shows without a scroll', () => {
  jest.useFakeTimers();
  render(page(6));
  settle();
  // The new total renders the hook again, which starts its timer again: the limit goes from 6 to
  // 18 and the count is min(18, 7) = 7.
  screen.rerender(page(7));
  settle();
  expect(drawn()).toBe(7);
});
