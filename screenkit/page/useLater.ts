import { startTransition, useEffect, useState } from 'react';
import { afterNextFrame } from '@/platform/clock';

/**
 * The value as it was drawn last: a new one follows once the screen has been drawn with it. For what
 * would hold up the answer to a press.
 */
export function useLater<Value>(value: Value, atFirst = value): Value {
  const [drawn, setDrawn] = useState(atFirst);
  useEffect(() => afterNextFrame(() => startTransition(() => setDrawn(value))), [value]);
  return drawn;
}
