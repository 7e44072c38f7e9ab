import { useEffect, useState } from 'react';
import { useScreenFocus } from '@/platform/screenFocus';
import { canReadClass } from '../access/accessRules';
import { database } from '../database';
import { useWorkspaceStore } from './workspaceStore';

/**
 * Makes the school of a class the active workspace each time the class's screen comes to the front:
 * a reminder may open it from any workspace. False until that is known for the first time.
 */
export function useWorkspaceOfClass(classId: string): boolean {
  const focus = useScreenFocus();
  const [settledId, setSettledId] = useState<string | null>(null);

  useEffect(() => {
    let isWanted = true;
    async function follow() {
      const found = await database.collection('classes').find(classId);
      if (!found || !(await canReadClass(found))) return;
      if (isWanted && focus.isFocused()) useWorkspaceStore.getState().visit(found.schoolId);
    }
    const followNow = () =>
      follow()
        // The screen reads the class as well, and says why it can't.
        .catch(() => undefined)
        .then(() => {
          if (isWanted) setSettledId(classId);
        });
    if (focus.isFocused()) void followNow();
    const stop = focus.subscribe((isFocused) => {
      if (isFocused) void followNow();
    });
    return () => {
      isWanted = false;
      stop();
    };
  }, [classId, focus]);

  return settledId === classId;
}
