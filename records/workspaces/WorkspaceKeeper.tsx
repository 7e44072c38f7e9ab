import { type ReactNode, useEffect, useRef } from 'react';
import { useScreenFocus } from '@/platform/screenFocus';
import { KeptWorkspaceContext, useWorkspaceStore } from './workspaceStore';

/**
 * Keeps the screen around it in the workspace in which the teacher left it: a tapped reminder may
 * open a register of another school above it, and what was begun here must still be there afterwards.
 */
export function WorkspaceKeeper({ children }: { children: ReactNode }) {
  const focus = useScreenFocus();
  const kept = useRef<string | null>(null);

  useEffect(
    () =>
      focus.subscribe((isFocused) => {
        const { activeId, isVisit, visit } = useWorkspaceStore.getState();
        if (isFocused && isVisit && kept.current !== null) visit(kept.current);
        kept.current = isFocused ? null : activeId;
      }),
    [focus],
  );

  return <KeptWorkspaceContext value={kept}>{children}</KeptWorkspaceContext>;
}
