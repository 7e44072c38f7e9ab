import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { MoreMenu } from './MoreMenu';

const calls: string[] = [];
const note = (call: string) => () => void calls.push(call);

beforeEach(() => {
  jest.useFakeTimers();
  calls.length = 0;
});

const menu = (visible: boolean) => (
  <MoreMenu
    visible={visible}
    onDismiss={note('dismiss')}
    anchorHeight={84}
    items={[
      { label: 'Edit Class', icon: 'edit', onPress: note('edit') },
      { label: 'Archive Class', icon: 'archive', onPress: note('archive'), afterDismiss: true },
      { label: 'Sort', icon: 'sort', onPress: note('sort'), disabled: true },
    ]}
  />
);

const passTime = (ms: number) => act(() => jest.advanceTimersByTime(ms));

function renderOpen() {
  render(menu(true));
  for (const label of ['Edit Class', 'Archive Class', 'Sort']) {
    const [ruler] = screen.getAllByText(label, { includeHiddenElements: true });
    if (ruler) fireEvent(ruler, 'textLayout', { nativeEvent: { lines: [{ width: 90 }] } });
  }
  passTime(300);
}

test('opens once its labels are measured', () => {
  render(menu(true));
  expect(screen.queryByRole('button', { name: 'Edit Class' })).toBeNull();
  screen.unmount();
  renderOpen();
  expect(screen.getByRole('button', { name: 'Edit Class' })).toBeOnTheScreen();
});

test('an item acts at once, or only when the menu has gone', () => {
  renderOpen();
  fireEvent.press(screen.getByLabelText('Sort'));
  expect(calls).toEqual([]);
  fireEvent.press(screen.getByLabelText('Edit Class'));
  expect(calls).toEqual(['edit', 'dismiss']);
  fireEvent.press(screen.getByLabelText('Archive Class'));
  expect(calls).toEqual(['edit', 'dismiss', 'dismiss']);

  screen.rerender(menu(false));
  passTime(60);
  expect(calls).not.toContain('archive');
  passTime(300);
  expect(screen.queryByText('Edit Class')).toBeNull();
  expect(calls.filter((call) => call === 'archive')).toHaveLength(1);
});

test('a menu that opens again drops what waited for its end', () => {
  renderOpen();
  fireEvent.press(screen.getByLabelText('Archive Class'));
  screen.rerender(menu(false));
  passTime(60);
  screen.rerender(menu(true));
  passTime(300);
  screen.rerender(menu(false));
  passTime(300);
  expect(calls).toEqual(['dismiss']);
});
