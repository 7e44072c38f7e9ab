import type { GestureResponderEvent } from 'react-native';

/** When the finger lifted, in milliseconds. Screen readers and keys press without a time. */
export const pressTime = (event?: GestureResponderEvent): number | undefined =>
  event?.nativeEvent?.timestamp;
