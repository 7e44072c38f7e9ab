/*
 * Checks what the bar and the ring tell a screen reader for percentages below, above and within
 * the range, and for none at all.
 */
import { render, screen } from '@testing-library/react-native';
import { ProgressBar } from './ProgressBar';
import { ProgressRing } from './ProgressRing';

test.each([
  [130, 100],
  [-5, 0],
  [66.6, 67],
])('%s percent is told as %s', (percent, now) => {
  render(<ProgressBar percent={percent} accessibilityLabel="Grades" />);
  expect(screen.getByRole('progressbar', { name: 'Grades' })).toHaveAccessibilityValue({
    min: 0,
    max: 100,
    now,
  });
  // From here on, screen stands for the ring. Its name is the figure itself, since no label is
  // given.
  render(<ProgressRing percent={percent} />);
  expect(screen.getByRole('progressbar', { name: `${now}%` })).toHaveAccessibilityValue({ now });
});

test('a ring without a figure has no value', () => {
  render(<ProgressRing percent={null} />);
  const ring = screen.getByRole('progressbar', { name: '—' });
  expect(ring.props.accessibilityValue?.now).toBeUndefined();
});
