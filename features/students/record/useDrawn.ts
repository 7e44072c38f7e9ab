import { startTransition, useEffect, useState } from 'react';
import { afterNextFrame } from '@/platform/clock';

/** The value once a frame has shown what is drawn for it; until then the one before, at first none. */
export function useDrawn<Value>(value: Value | null): Value | null {
  const [drawn, setDrawn] = useState<Value | null>(null);
  useEffect(() => afterNextFrame(() => startTransition(() => setDrawn(value))), [value]);
  return drawn;
}
