import { type ReactNode, useState } from 'react';
import { useAfterFirstPaint } from '@/screenkit/page/useAfterFirstPaint';

type BelowFirstScreenProps = {
  /** The page is scrolled to its tabs, and shows what stands further down. */
  isPinned: boolean;
  children: ReactNode;
};

/** What stands below the first screenful of a learner's page follows it one frame later. */
export function BelowFirstScreen({ isPinned, children }: BelowFirstScreenProps) {
  const isPainted = useAfterFirstPaint();
  const [wasPinned] = useState(isPinned);
  return (wasPinned || isPainted) && children;
}
