import { fireEvent, render, screen } from '@testing-library/react-native';
import { AddClassStepper } from './AddClassStepper';

const STEPS = ['Subject', 'Learners', 'Grading', 'Schedule', 'Review'].map((label) => ({ label }));

test.each([
  ['reached steps can be opened', false, [0, 1, 3], [4]],
  ['no step can while the wizard is busy', true, [], [0, 1, 3, 4]],
])('%s', (_case, disabled, opened, announcedDisabled) => {
  const onSelect = jest.fn();
  render(
    <AddClassStepper
      steps={STEPS}
      current={2}
      reached={3}
      onSelect={onSelect}
      disabled={disabled}
    />,
  );
  const nodes = screen.getAllByRole('button');
  for (const node of nodes) fireEvent.press(node);
  expect(onSelect.mock.calls.map(([index]) => index)).toEqual(opened);

  const disabledNodes = screen.getAllByRole('button', { disabled: true });
  expect(disabledNodes.map((node) => nodes.indexOf(node))).toEqual(announcedDisabled);
  expect(screen.getByLabelText('Step 4 of 5, Schedule, not reached yet')).toBeTruthy();
});
