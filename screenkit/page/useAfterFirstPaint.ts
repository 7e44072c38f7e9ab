import type { ReactNode } from 'react';
import { useLater } from './useLater';

/** False in the first frame of a page, so that its top shows before the rest is worked out. */
export const useAfterFirstPaint = (): boolean => useLater(true, false);

export const AfterFirstPaint = ({ children }: { children: ReactNode }) =>
  useAfterFirstPaint() && children;
