/*
 * Checks what choices do on a press and what they tell a screen reader. The chips are rendered for
 * real, so the tests reach through to the shared surface below them. One test also covers a card
 * whose spoken label is joined from several texts.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { Keyboard } from 'react-native';
import { useDevicePreferences } from '@/localisation/devicePreferencesStore';
import { AppAppearanceProvider } from '../appearance';
import { ChoiceCard } from './ChoiceCard';
import { ChoiceChip } from './ChoiceChip';

const nothing = () => undefined;

test('the keyboard is away before a choice takes effect', () => {
  const steps: string[] = [];
  // The mock and `onPress` write to one array, so their order can be compared.
  jest.spyOn(Keyboard, 'dismiss').mockImplementation(() => void steps.push('keyboard'));
  render(<ChoiceChip label="Monday" selected onPress={() => steps.push('choice')} />);
  fireEvent.press(screen.getByRole('radio', { name: 'Monday', checked: true }));
  expect(steps).toEqual(['keyboard', 'choice']);
});

test('a chip that acts as a button is selected, not checked', () => {
  render(<ChoiceChip label="Weekdays" role="button" selected onPress={nothing} />);
  expect(screen.getByRole('button', { selected: true })).toBeTruthy();
  expect(screen.queryByRole('button', { checked: true })).toBeNull();
});

test("the teacher's own words are never translated", () => {
  // Set before rendering, so that the first draw is already in Filipino.
  useDevicePreferences.setState({ language: 'fil' });
  render(
    <AppAppearanceProvider>
      <ChoiceChip label="Present" selected={false} onPress={nothing} />
      <ChoiceChip label="Present" nativeLabel selected={false} onPress={nothing} />
      <ChoiceCard
        title="Classes"
        subtitle="Terms"
        badge="DO 8"
        nativeLabel
        selected={false}
        onPress={nothing}
      />
    </AppAppearanceProvider>,
  );
  // In the order of rendering: a translated chip, a native chip, and a card whose title stays
  // while its subtitle 'Terms' is still translated.
  const labels = screen.getAllByRole('radio').map((choice) => choice.props.accessibilityLabel);
  expect(labels).toEqual(['Narito', 'Present', 'Classes, Mga termino, DO 8']);
});
