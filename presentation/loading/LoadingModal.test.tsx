import { act, render } from '@testing-library/react-native';
import { LoadingModal } from './LoadingModal';

const onTimeout = jest.fn();
beforeEach(() => {
  jest.useFakeTimers();
  onTimeout.mockClear();
});

const modal = (visible: boolean) => (
  <LoadingModal visible={visible} label="Saving" timeoutMs={5000} onTimeout={onTimeout} />
);
const passTime = (ms: number) => act(() => jest.advanceTimersByTime(ms));

test('tells once that the work takes too long, and counts anew each time it shows', () => {
  const { rerender } = render(modal(true));
  passTime(4999);
  rerender(modal(false));
  passTime(5000);
  expect(onTimeout).not.toHaveBeenCalled();

  rerender(modal(true));
  passTime(4999);
  expect(onTimeout).not.toHaveBeenCalled();
  passTime(10_001);
  expect(onTimeout).toHaveBeenCalledTimes(1);
});
