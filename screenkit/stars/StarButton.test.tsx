import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { starId } from '@/records/preferences/starredStore';
import { useToastStore } from '@/shell/toasts/toastStore';
import { StarButton } from './StarButton';

jest.mock('@/platform/secureStore', () => require('@/platform/testing/secureStore'));

test('the toast lets the star celebrate before it covers it', () => {
  jest.useFakeTimers();
  render(<StarButton id={starId('class', 'a')} name="Science" />);
  fireEvent.press(screen.getByLabelText('Add Science To Starred'));
  act(() => jest.advanceTimersByTime(599));
  expect(useToastStore.getState().toasts).toEqual([]);
  act(() => jest.advanceTimersByTime(1));
  expect(useToastStore.getState().toasts).toMatchObject([{ message: 'Science added to Starred.' }]);
});
