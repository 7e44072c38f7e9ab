import { render, screen } from '@testing-library/react-native';
import { StyleSheet, Text } from 'react-native';
import type { ReactTestInstance } from 'react-test-renderer';
import { ScreenHeader } from './ScreenHeader';

/** The views around an element, from the inside out. */
function viewsAround(element: ReactTestInstance): ReactTestInstance[] {
  const { parent } = element;
  if (!parent) return [];
  return [...(typeof parent.type === 'string' ? [parent] : []), ...viewsAround(parent)];
}

test.each([
  ['left', 'flex-start'],
  ['right', 'flex-end'],
])('what is narrower than its side keeps to the %s edge', (side, edge) => {
  render(<ScreenHeader leftAction={<Text>left</Text>} trailing={<Text>right</Text>} />);
  const [group, frame] = viewsAround(screen.getByText(side)).map(({ props }) =>
    StyleSheet.flatten(props.style),
  );
  expect(group.alignSelf ?? frame.alignItems).toBe(edge);
});
