import type { GestureResponderEvent } from 'react-native';

/** The browser's own events spell it differently. */
export const pressTime = (event?: GestureResponderEvent): number | undefined =>
  event && (event.nativeEvent as unknown as Event).timeStamp;
