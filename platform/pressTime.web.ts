import type { GestureResponderEvent } from 'react-native';

/** Browsers spell it differently, and count a pointer's clicks: the keyboard's have no count. */
export function pressTime(event?: GestureResponderEvent): number | undefined {
  const click = event?.nativeEvent as unknown as UIEvent | undefined;
  return click?.detail ? click.timeStamp : undefined;
}
