import { View } from 'react-native';
import type * as Types from './adjustable.types';

/** A control with a row of values, which a screen reader knows as one element to adjust. */
export const Adjustable: Types.Adjustable = ({ label, value, onStep, ...view }) => (
  <View
    {...view}
    accessible
    role="slider"
    aria-label={label}
    accessibilityValue={value}
    accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
    onAccessibilityAction={({ nativeEvent }) =>
      onStep(nativeEvent.actionName === 'increment' ? 1 : -1)
    }
  />
);
