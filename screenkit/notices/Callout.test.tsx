import { fireEvent, render, screen } from '@testing-library/react-native';
import { Callout } from './Callout';

test.each([
  ['neutral', false],
  ['info', false],
  ['success', false],
  ['warning', true],
  ['danger', true],
] as const)('a screen reader announces %s at once: %s', (tone, isAlert) => {
  const { root } = render(<Callout tone={tone}>Saved</Callout>);
  expect(root.props.role === 'alert').toBe(isAlert);
});

test('only a notice that can go has a close button', () => {
  const onDismiss = jest.fn();
  render(<Callout title="Saved" />);
  expect(screen.queryByRole('button')).toBeNull();
  screen.rerender(<Callout title="Saved" onDismiss={onDismiss} />);
  fireEvent.press(screen.getByRole('button', { name: 'Close' }));
  expect(onDismiss).toHaveBeenCalledTimes(1);
});
