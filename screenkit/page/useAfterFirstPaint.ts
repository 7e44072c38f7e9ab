import { type ReactNode, useEffect, useState } from 'react';
import { afterNextFrame } from '@/platform/clock';

/** False in the first frame of a page, so that its top shows before the rest is worked out. */
export function useAfterFirstPaint(): boolean {
  const [isPainted, setPainted] = useState(false);
  useEffect(() => afterNextFrame(() => setPainted(true)), []);
  return isPainted;
}

export const AfterFirstPaint = ({ children }: { children: ReactNode }) =>
  useAfterFirstPaint() && children;
