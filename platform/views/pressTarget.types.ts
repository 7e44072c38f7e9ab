import type { ComponentType, ReactNode, Ref } from 'react';
import type { PressableProps, StyleProp, View, ViewStyle } from 'react-native';

export type PressTargetProps = Omit<
  PressableProps,
  'style' | 'children' | 'android_ripple' | 'unstable_pressDelay'
> & {
  ref?: Ref<View>;
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
  /** The colour that a press lays over the whole target; without it a press leaves no trace. */
  rippleColour?: string;
  /** What stands in the target for a missing value. Browsers want every visible text in the name. */
  placeholder?: string;
  /** How long a finger rests before the press begins: a scroll that starts here is no press. */
  pressDelayMs?: number;
  /** Pressed by the keyboard or a screen reader: for targets whose touches a gesture handles. */
  onActivate?: () => void;
};

export type PressTarget = ComponentType<PressTargetProps>;
