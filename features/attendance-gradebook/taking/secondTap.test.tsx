import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { tally } from '@/records/drafts/attendanceDraftStore';
import { FindLearners } from './FindLearners';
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
