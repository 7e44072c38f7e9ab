import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { tally } from '@/records/drafts/attendanceDraftStore';
import { FocusDone } from './FocusDone';

test('a thumb that marks on after the last learner opens nothing', () => {
  jest.useFakeTimers();
  const onReview = jest.fn();
  render(<FocusDone counts={tally({})} total={2} onReview={onReview} onStartOver={jest.fn()} />);
  fireEvent.press(screen.getByText('Review the Unmarked'));
  expect(onReview).not.toHaveBeenCalled();
  act(() => jest.advanceTimersByTime(400));
  fireEvent.press(screen.getByText('Review the Unmarked'));
  expect(onReview).toHaveBeenCalledTimes(1);
  jest.useRealTimers();
});
