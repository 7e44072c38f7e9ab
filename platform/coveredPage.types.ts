import type { ViewStyle } from 'react-native';

/** For a page that has been shown and lies under another: it keeps its layout, and nobody can reach it. */
export type CoveredPage = ViewStyle;
