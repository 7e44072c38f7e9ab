import { useState } from 'react';

/** The latest value that was not none, so that a sheet keeps its texts while it slides away. */
export function useKept<Value>(value: Value | null): Value | null {
  const [kept, setKept] = useState(value);
  if (value !== null && value !== kept) setKept(value);
  return value ?? kept;
}
