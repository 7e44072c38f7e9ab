import type { KeyboardEvent } from 'react';
import type { AdjustableProps } from './views/adjustable.types';

type Arrow = 'ArrowUp' | 'ArrowDown' | 'ArrowLeft' | 'ArrowRight';

/** What makes an element a slider to a browser, which arrow keys move by `steps`. */
export const sliderProps = (
  { label, value, onStep }: Pick<AdjustableProps, 'label' | 'value' | 'onStep'>,
  steps: Record<Arrow, 1 | -1>,
): object => ({
  role: 'slider',
  tabIndex: 0,
  'aria-label': label,
  'aria-valuetext': value.text,
  'aria-valuemin': value.min,
  'aria-valuemax': value.max,
  'aria-valuenow': value.now,
  onKeyDown(event: KeyboardEvent) {
    const step = steps[event.key as Arrow];
    if (!step) return;
    event.preventDefault();
    onStep(step);
  },
});
