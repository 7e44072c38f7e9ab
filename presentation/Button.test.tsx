import { fireEvent, render, screen } from '@testing-library/react-native';
import { Button, type ButtonProps } from './Button';

test.each<[string, Partial<ButtonProps>, { presses: number; busy: boolean; label: boolean }]>([
  ['ready', {}, { presses: 1, busy: false, label: true }],
  ['disabled', { disabled: true }, { presses: 0, busy: false, label: true }],
  ['loading', { loading: true }, { presses: 0, busy: true, label: false }],
  [
    'loading and disabled',
    { loading: true, disabled: true },
    { presses: 0, busy: true, label: false },
  ],
])('a button that is %s', (_case, props, expected) => {
  const onPress = jest.fn();
  render(<Button label="Save Changes" onPress={onPress} {...props} />);
  const button = screen.getByRole('button', {
    name: 'Save Changes',
    busy: expected.busy,
    disabled: expected.presses === 0,
  });
  fireEvent.press(button);
  expect(onPress).toHaveBeenCalledTimes(expected.presses);
  expect(screen.queryByText('Save Changes') !== null).toBe(expected.label);
});
