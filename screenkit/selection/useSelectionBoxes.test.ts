/*
 * Runs the hook with its real preview and motion, and reads the pill's shared values directly
 * after measuring, choosing or rendering again.
 */
import { act, renderHook } from '@testing-library/react-native';
import { useSelectionBoxes } from './useSelectionBoxes';

const BOXES = {
  a: { x: 0, y: 0, width: 80, height: 44 },
  b: { x: 80, y: 0, width: 100, height: 44 },
};

function renderGroup(initialProps: { value: 'a' | 'b' | null }) {
  const group = renderHook(({ value }: typeof initialProps) => useSelectionBoxes(value), {
    initialProps,
  });
  const pill = () => {
    const { x, width, visible, target } = group.result.current.motion;
    return { x: x.get(), width: width.get(), visible: visible.get(), target: target.get() };
  };
  return { ...group, pill };
}

// Measuring `a` shows nothing, since the choice `b` has no box yet. The first placement jumps
// instead of sliding, so x is exactly 80 at once.
test('the pill stands on the choice as soon as that is measured', () => {
  const { result, rerender, pill } = renderGroup({ value: 'b' });
  act(() => result.current.measure('a', BOXES.a));
  expect(pill().visible).toBe(0);
  act(() => result.current.measure('b', BOXES.b));
  expect(pill()).toEqual({ x: 80, width: 100, visible: 1, target: BOXES.b });
  rerender({ value: null });
  expect(pill()).toMatchObject({ visible: 0, target: null });
});

test('the pill goes back when the owner refuses a choice', () => {
  const { result, pill } = renderGroup({ value: 'a' });
  act(() => {
    result.current.measure('a', BOXES.a);
    result.current.measure('b', BOXES.b);
  });
  // The target moves to `b` within the call. The value stays `a`, but the redraw that `select`
  // asks for syncs it again when `act` ends.
  act(() => {
    result.current.select('b');
    expect(pill().target).toEqual(BOXES.b);
  });
  expect(pill().target).toEqual(BOXES.a);
});
