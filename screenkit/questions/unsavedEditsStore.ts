import { create } from 'zustand';

const store = create(() => ({ pages: 0 }));

/** Whether the page in front holds edits that are not saved. */
export const useHasUnsavedEdits = () => store(({ pages }) => pages > 0);

/** Notes such a page. The answer takes it back. */
export function noteUnsavedEdits(): () => void {
  store.setState(({ pages }) => ({ pages: pages + 1 }));
  return () => store.setState(({ pages }) => ({ pages: pages - 1 }));
}
