import type { ComponentType } from 'react';
import type { ViewProps } from 'react-native';

/** While `inert`, its content takes no touches and no keyboard, and no screen reader finds it. */
export type InertView = ComponentType<ViewProps & { inert: boolean }>;
