import { fireEvent, render, screen } from '@testing-library/react-native';
import { SelectingInput } from './selectingInput';

test('a field that has the focus is never selected again, whatever moves on its page', () => {
  render(<SelectingInput aria-label="Score" />);
  const asksForSelection = () => screen.getByLabelText('Score').props.selectTextOnFocus;
  expect(asksForSelection()).toBe(true);
  fireEvent(screen.getByLabelText('Score'), 'focus');
  expect(asksForSelection()).toBe(false);
  fireEvent(screen.getByLabelText('Score'), 'blur');
  expect(asksForSelection()).toBe(true);
});
