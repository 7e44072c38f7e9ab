import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { assessmentLabel } from '@/domain/grading/assessmentLabel';
import { DOUBLE_TAP_MS } from '@/presentation/useSeen';
import { GradingPeriodSelector } from './GradingPeriodSelector';
import { bandLabel, gradeBand } from './gradeBands';

test.each([
  [100, 'Outstanding', '90–100'],
  [90, 'Outstanding', '90–100'],
  [89.5, 'Very Satisfactory', '85–89'],
  [80, 'Satisfactory', '80–84'],
  [75, 'Fairly Satisfactory', '75–79'],
  [74.9, 'Did Not Meet Expectations', 'Below 75'],
  [Number.NaN, 'Did Not Meet Expectations', 'Below 75'],
])('a grade of %d is "%s"', (grade, descriptor, range) => {
  expect(bandLabel(gradeBand(grade), 'quarters')).toBe(descriptor);
  expect(bandLabel(gradeBand(grade), 'terms')).toBe(range);
});

test.each([
  [{ assessmentPart: 'term_exam', assessmentDomain: 'cognitive' }, 'Term Examination'],
  [{ assessmentPart: null, assessmentDomain: 'behavioral' }, 'Behavioral'],
  [{ assessmentPart: 'oral', assessmentDomain: 'affective' }, 'Affective'],
  [{ assessmentPart: 'constructor' }, null],
])('names what %j counts as', (place, label) => {
  expect(assessmentLabel(place)).toBe(label);
});

test('reports another period only, and never offers those of another system', () => {
  jest.useFakeTimers();
  const onChange = jest.fn();
  const view = render(<GradingPeriodSelector system="quarters" value={2} onChange={onChange} />);
  function open() {
    fireEvent.press(screen.getByRole('button', { name: 'Grading period' }));
    act(() => jest.advanceTimersByTime(DOUBLE_TAP_MS));
  }

  open();
  fireEvent.press(screen.getByRole('radio', { name: 'Quarter 2' }));
  expect(onChange).not.toHaveBeenCalled();
  open();
  fireEvent.press(screen.getByRole('radio', { name: 'Quarter 4' }));
  expect(onChange).toHaveBeenCalledWith(4);

  open();
  view.rerender(<GradingPeriodSelector system="terms" value={2} onChange={onChange} />);
  expect(screen.getByRole('button', { name: 'Grading period', expanded: false })).toBeTruthy();
  open();
  expect(screen.getAllByRole('radio')).toHaveLength(3);
});
