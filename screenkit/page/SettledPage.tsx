import { createContext, type ReactNode, useEffect, useState } from 'react';
import { useScreenFocus } from '@/platform/screenFocus';
import { useSeen } from '@/presentation/useSeen';

type SettledPageProps = {
  /** Each change of it brings something else under the finger. */
  shown?: unknown;
  children: ReactNode;
};

/** False until the page around can have been seen. */
export const SettledContext = createContext(true);

/**
 * Its list takes no taps until the page has been in front for a moment, but scrolls at once. Forms
 * close with their save and uncover it: the second tap of a hurried hand was meant for them.
 */
export function SettledPage({ shown = true, children }: SettledPageProps) {
  const focus = useScreenFocus();
  const [isInFront, setInFront] = useState(focus.isFocused);
  useEffect(() => focus.subscribe(setInFront), [focus]);
  const isSeen = useSeen(isInFront ? shown : null);
  return <SettledContext value={isInFront && isSeen}>{children}</SettledContext>;
}
