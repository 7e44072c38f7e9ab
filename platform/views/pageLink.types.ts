import type { ComponentType } from 'react';
import type { StyleProp, TextStyle } from 'react-native';

/** A few words within a text that open a web page outside the app. */
export type PageLink = ComponentType<{
  url: string;
  children: string;
  style?: StyleProp<TextStyle>;
}>;
