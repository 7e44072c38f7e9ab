import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { createRef, useState } from 'react';
import type { TextInput } from 'react-native';
import { Field, type FieldProps } from './Field';
import { PasswordField } from './PasswordField';
import { SearchField } from './SearchField';
import { useFieldErrors } from './useFieldErrors';

beforeEach(() => jest.useFakeTimers());

function TestField(props: Partial<FieldProps>) {
  const [value, setValue] = useState('Ana');
  return (
    <Field
      label="Nickname"
      hint="As friends say it."
      value={value}
      onChangeText={setValue}
      {...props}
    />
  );
}

const input = () => screen.getByLabelText(/Nickname/);

test('an error belongs to the value it was raised for', () => {
  render(<TestField error="Use letters only." />);
  expect(screen.getByText('Use letters only.')).toBeVisible();

  fireEvent.changeText(input(), 'Ana1');
  expect(screen.queryByText('Use letters only.')).toBeNull();
  expect(screen.getByText('As friends say it.')).toBeVisible();

  fireEvent.changeText(input(), 'Ana');
  expect(screen.getByText('Use letters only.')).toBeVisible();
  expect(input().props.accessibilityHint).toBe('Use letters only.');
});

function Form() {
  const [name, setName] = useState('');
  const { errors, show } = useFieldErrors({ name });
  const submit = () => show({ name: 'Use letters only.' });
  return (
    <TestField value={name} onChangeText={setName} error={errors.name} onSubmitEditing={submit} />
  );
}

test('a form shows the same error again after an edit that did not mend it', async () => {
  render(<Form />);
  const submit = () => act(async () => fireEvent(input(), 'submitEditing'));

  await submit();
  fireEvent.changeText(input(), 'Ana1');
  expect(screen.queryByText('Use letters only.')).toBeNull();
  await submit();
  expect(screen.getByText('Use letters only.')).toBeVisible();
});

test.each<[string, Partial<FieldProps>]>([
  ['Nickname, required', {}],
  ['Nickname, optional', { optional: true, required: true, disabled: true }],
  ['Nickname', { required: false }],
  ['Nickname', { readOnly: true }],
  ['Nickname', { disabled: true }],
])('is called "%s" with %p', (label, props) => {
  render(<TestField {...props} />);
  expect(screen.getByLabelText(label)).toBeTruthy();
});

test('shows a masked value and hands over the bare one', () => {
  const onChangeText = jest.fn();
  render(<TestField mask="lrn" value="1234567" onChangeText={onChangeText} />);
  expect(input().props).toMatchObject({ value: '123456-7', maxLength: 14 });
  fireEvent.changeText(input(), '123456-78');
  expect(onChangeText).toHaveBeenCalledWith('12345678');
});

test('the return key leads to the next field with the keyboard open', () => {
  const next = createRef<TextInput>();
  render(
    <>
      <TestField next={next} />
      <Field ref={next} label="Section" value="" onChangeText={jest.fn()} />
    </>,
  );
  expect(input().props).toMatchObject({ returnKeyType: 'next', submitBehavior: 'submit' });
  fireEvent(input(), 'submitEditing');
  expect(next.current?.focus).toHaveBeenCalledTimes(1);
});

test('a password is hidden until the eye is pressed', () => {
  render(<PasswordField label="Password" value="secret" onChangeText={jest.fn()} />);
  const password = screen.getByLabelText('Password, required');
  expect(password.props.secureTextEntry).toBe(true);
  const eye = screen.getByLabelText('Show Password');
  expect(eye.props.accessibilityHint).toBe('Password');
  fireEvent.press(eye);
  expect(password.props.secureTextEntry).toBe(false);
  expect(screen.getByLabelText('Hide Password')).toBeTruthy();
});

test('a search can be cleared while there is one', () => {
  const onChangeText = jest.fn();
  render(<SearchField label="Search" value="Reyes" onChangeText={onChangeText} />);
  fireEvent.press(screen.getByLabelText('Clear Search'));
  expect(onChangeText).toHaveBeenCalledWith('');
  screen.rerender(<SearchField label="Search" value="" onChangeText={onChangeText} />);
  expect(screen.queryByLabelText('Clear Search')).toBeNull();
});
