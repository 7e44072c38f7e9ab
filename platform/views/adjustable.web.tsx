import { View } from 'react-native';
import { sliderProps } from '../webSlider';
import type * as Types from './adjustable.types';

const STEPS = { ArrowRight: 1, ArrowUp: 1, ArrowLeft: -1, ArrowDown: -1 } as const;

/** Browsers know it as a slider that takes arrow keys. */
export const Adjustable: Types.Adjustable = ({ label, value, onStep, ...view }) => (
  <View {...view} {...sliderProps({ label, value, onStep }, STEPS)} />
);
