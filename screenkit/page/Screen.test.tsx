import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { FlatList, ScrollView, Text, type ViewStyle } from 'react-native';
import { useDevicePreferences } from '@/localisation/devicePreferencesStore';
import { AppAppearanceProvider } from '@/presentation/appearance';
import { ScreenHeader } from '../headers/ScreenHeader';
import { Screen, type ScreenProps } from './Screen';
import { ScreenLargeTitle } from './ScreenLargeTitle';
import { ScreenList } from './ScreenList';
import { useScrolledPast } from './useScrolledPast';

const header = <ScreenHeader title="Grade 8" subtitle="Science" barSubtitle="" />;

/** Where a screen reader finds the title. The subtitle stands with the large one alone. */
function placeOfTitle() {
  expect(screen.getAllByRole('heading')).toHaveLength(1);
  return screen.queryByText('Science') ? 'page' : 'bar';
}

function scrollTo(y: number) {
  const size = { width: 360, height: 4000 };
  fireEvent.scroll(screen.UNSAFE_getByType(ScrollView), {
    nativeEvent: { contentOffset: { x: 0, y }, contentSize: size, layoutMeasurement: size },
  });
}

function layTitleOut(y: number, height: number) {
  const layout = { x: 0, y, width: 320, height };
  fireEvent(screen.getByText('Science'), 'layout', { nativeEvent: { layout } });
}

const list = (
  <ScreenList
    data={['Ana']}
    renderItem={({ item }) => <Text>{item}</Text>}
    ListHeaderComponent={<ScreenLargeTitle />}
  />
);

test.each<[string, ScreenProps, number]>([
  ['at the middle of the large title', {}, 40],
  ['where the screen wants it', { titleCollapseAt: () => 90 }, 90],
  ['in a list that shows the title', { scroll: false, listLargeTitle: true, children: list }, 40],
])('the bar takes the title over %s', (_case, props, offset) => {
  render(<Screen header={header} {...props} />);
  if (props.titleCollapseAt === undefined) {
    scrollTo(4000);
    expect(placeOfTitle()).toBe('page');
  }
  layTitleOut(10, 60);
  scrollTo(offset - 0.5);
  expect(placeOfTitle()).toBe('page');
  scrollTo(offset);
  expect(placeOfTitle()).toBe('bar');
});

test('a new scroll key shows the title again', () => {
  render(<Screen header={header} scrollKey="first" titleCollapseAt={() => 40} />);
  scrollTo(300);
  expect(placeOfTitle()).toBe('bar');
  screen.rerender(<Screen header={header} scrollKey="second" titleCollapseAt={() => 40} />);
  expect(placeOfTitle()).toBe('page');
});

test.each<[string, ScreenProps]>([
  ['a page that does not scroll by itself', { scroll: false }],
  ['a page without large titles', { largeTitle: false }],
])('%s keeps the title in its bar', (_case, props) => {
  render(<Screen header={header} {...props} />);
  expect(placeOfTitle()).toBe('bar');
});

test('a class that is called like a word of the app keeps its name in Filipino', () => {
  useDevicePreferences.setState({ language: 'fil' });
  const page = <Screen header={<ScreenHeader title="Reading" subtitle="Science" />} />;
  render(page, { wrapper: AppAppearanceProvider });
  expect(screen.getByRole('heading', { name: 'Reading' })).toBeTruthy();
});

function Past({ offset }: { offset: number | null }) {
  return <Text>{useScrolledPast(offset) ? 'past' : 'before'}</Text>;
}

test('tells its parts when it has scrolled past an offset', () => {
  render(
    <Screen>
      <Past offset={100} />
    </Screen>,
  );
  scrollTo(100);
  expect(screen.getByText('before')).toBeTruthy();
  scrollTo(100.5);
  expect(screen.getByText('past')).toBeTruthy();
  screen.rerender(
    <Screen>
      <Past offset={50} />
    </Screen>,
  );
  expect(screen.getByText('before')).toBeTruthy();
  scrollTo(60);
  expect(screen.getByText('past')).toBeTruthy();
  screen.rerender(
    <Screen>
      <Past offset={null} />
    </Screen>,
  );
  expect(screen.getByText('before')).toBeTruthy();
});

test('a list has the margins of every page, its own where it wants others, and the footer’s', () => {
  const endOf = (own: ViewStyle, footer: ReactNode) => {
    const { UNSAFE_getByType, unmount } = render(
      <Screen scroll={false} navClearance footer={footer}>
        <ScreenList data={[]} renderItem={() => null} contentContainerStyle={own} />
      </Screen>,
    );
    const { paddingHorizontal, paddingBottom } =
      UNSAFE_getByType(FlatList).props.contentContainerStyle;
    unmount();
    return [paddingHorizontal, paddingBottom];
  };
  expect(endOf({}, null)).toEqual([20, 112]);
  expect(endOf({ paddingBottom: 5 }, null)).toEqual([20, 5]);
  expect(endOf({ paddingBottom: 5 }, <Text>Save</Text>)).toEqual([20, 112]);
});

test('another turn of a list begins with the rows in sight, and the others follow', () => {
  jest.useFakeTimers();
  const rows = ['Ana', 'Ben', 'Cora'];
  const list = (turn: string) => (
    <ScreenList data={rows} renderItem={() => null} inSight={1} turn={turn} />
  );
  const listed = () => screen.UNSAFE_getByType(FlatList).props.data;
  render(list('all'));
  expect(listed()).toEqual(rows);
  screen.rerender(list('late'));
  expect(listed()).toEqual(['Ana']);
  act(() => jest.advanceTimersByTime(100));
  expect(listed()).toEqual(rows);
});
