import { Pressable, type PressableProps } from 'react-native';
import type * as Types from './pressTarget.types';

/** Every target of one colour shares one object, so drawing it again hands Android nothing new. */
const ripples = new Map<string, PressableProps['android_ripple']>();

function rippleOf(color: string) {
  const ripple = ripples.get(color) ?? { color, borderless: false, foreground: true };
  ripples.set(color, ripple);
  return ripple;
}

export const PressTarget: Types.PressTarget = ({
  rippleColour,
  pressDelayMs,
  placeholder: _,
  ...props
}) => (
  <Pressable
    {...props}
    android_ripple={rippleColour ? rippleOf(rippleColour) : undefined}
    unstable_pressDelay={pressDelayMs}
  />
);
