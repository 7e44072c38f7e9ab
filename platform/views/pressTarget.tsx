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
  onActivate,
  onPress,
  ...props
}) => (
  <Pressable
    {...props}
    onPress={
      onActivate
        ? ({ nativeEvent }) => {
            // A screen reader or a key sends a bare click. Touches are the gesture's.
            if (!nativeEvent.touches) onActivate();
          }
        : onPress
    }
    android_ripple={rippleColour ? rippleOf(rippleColour) : undefined}
    unstable_pressDelay={pressDelayMs}
  />
);
