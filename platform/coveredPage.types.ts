import type { ViewStyle } from 'react-native';

/** The style of a page that lies under another: it keeps its layout, and nobody can reach it. */
export type CoveredPage = ViewStyle;
