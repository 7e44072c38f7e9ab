import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { tally } from '@/records/drafts/attendanceDraftStore';
import { FindLearners } from './FindLearners';
import { FocusCard } from './FocusCard';
import { FocusDone } from './FocusDone';

const onChoose = jest.fn();
const later = () => act(() => jest.advanceTimersByTime(400));

beforeEach(() => {
  jest.useFakeTimers();
  onChoose.mockClear();
});
afterEach(() => jest.useRealTimers());

function expectOneAnswer(label: string) {
  fireEvent.press(screen.getByText(label));
  expect(onChoose).not.toHaveBeenCalled();
  later();
  fireEvent.press(screen.getByText(label));
  expect(onChoose).toHaveBeenCalledTimes(1);
}

test('a second tap on what opened the register marks nobody, and then each tap counts', () => {
  const ana = { studentId: 'ana', name: 'Reyes, Ana', lrn: '42', status: null };
  const place = { position: 1, total: 2, canUndo: false, onUndo: onChoose, onSkip: onChoose };
  const { rerender } = render(<FocusCard {...ana} {...place} onMark={onChoose} />);
  expectOneAnswer('Present');
  rerender(<FocusCard {...ana} name="Cruz, Ben" {...place} position={2} onMark={onChoose} />);
  fireEvent.press(screen.getByText('Present'));
  expect(onChoose).toHaveBeenCalledTimes(2);
});

test('of taps that follow each other too fast to see who comes next, only the first marks', () => {
  const ana = { studentId: 'ana', name: 'Reyes, Ana', lrn: '42', status: null };
  const place = { position: 1, total: 2, canUndo: false, onUndo: onChoose, onSkip: onChoose };
  render(<FocusCard {...ana} {...place} onMark={onChoose} />);
  later();
  const tapAt = (timestamp: number) =>
    fireEvent.press(screen.getByText('Present'), { nativeEvent: { timestamp } });
  for (const time of [1000, 1040, 1199]) tapAt(time);
  expect(onChoose).toHaveBeenCalledTimes(1);
  for (const time of [1260, 1520, 1780]) tapAt(time);
  expect(onChoose).toHaveBeenCalledTimes(4);
});

test('a thumb that marks on after the last learner opens nothing', () => {
  render(<FocusDone counts={tally({})} total={2} onReview={onChoose} onStartOver={onChoose} />);
  expectOneAnswer('Review the Unmarked');
});

test('a second tap on the button that marks the rest does not reach what takes its place', () => {
  const find = { search: '', onSearch: onChoose, filter: 'all', onFilter: onChoose } as const;
  const { rerender } = render(<FindLearners {...find} counts={tally({})} total={1} />);
  later();
  rerender(<FindLearners {...find} counts={tally({ ana: 'present' })} total={1} />);
  expectOneAnswer('Unmarked');
});
