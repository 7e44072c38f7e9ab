import { AccessibilityInfo } from 'react-native';
import type { MoveFocus } from './moveFocus.types';

export const moveFocus: MoveFocus = (control) => {
  if (control) AccessibilityInfo.sendAccessibilityEvent(control, 'focus');
};
