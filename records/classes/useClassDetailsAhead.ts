import { useReadAhead } from '../queries/useReadAhead';
import { useWorkspaceStore } from '../workspaces/workspaceStore';
import { classDetailEntry } from './useClassDetail';

/** Reads the classes of a list, so that a pressed card opens its page at once. */
export function useClassDetailsAhead(classIds: readonly string[]): void {
  const workspaceId = useWorkspaceStore((state) => state.activeId);
  useReadAhead(workspaceId ? classIds.map((id) => classDetailEntry(workspaceId, id)) : []);
}
