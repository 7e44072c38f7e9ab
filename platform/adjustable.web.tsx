import type { KeyboardEvent } from 'react';
import { View } from 'react-native';
import type * as Types from './adjustable.types';

const STEPS: Record<string, 1 | -1> = { ArrowRight: 1, ArrowUp: 1, ArrowLeft: -1, ArrowDown: -1 };

/** Browsers know it as a slider that takes arrow keys. */
export const Adjustable: Types.Adjustable = ({ label, value, onStep, ...view }) => {
  const slider = {
    role: 'slider',
    tabIndex: 0,
    'aria-label': label,
    'aria-valuetext': value.text,
    'aria-valuemin': value.min,
    'aria-valuemax': value.max,
    'aria-valuenow': value.now,
    onKeyDown(event: KeyboardEvent) {
      const step = STEPS[event.key];
      if (!step) return;
      event.preventDefault();
      onStep(step);
    },
  } as object;
  return <View {...view} {...slider} />;
};
