import type { View } from 'react-native';

/** Takes a screen reader, or the keyboard, to a control that has just come up. */
export type MoveFocus = (control: View | null) => void;
