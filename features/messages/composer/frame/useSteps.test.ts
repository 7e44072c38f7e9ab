import { act, renderHook } from '@testing-library/react-native';
import { useSteps } from './useSteps';

test('the way forward ends at the first incomplete step, the way back doesn’t', () => {
  const { result, rerender } = renderHook(useSteps, { initialProps: 3 });
  const goTo = (step: number) => act(() => result.current.goTo(step));
  goTo(3);
  goTo(1);
  expect(result.current).toMatchObject({ step: 1, reached: 3, isForward: false });
  rerender(0);
  goTo(3);
  expect(result.current).toMatchObject({ step: 0, reached: 3 });
});
