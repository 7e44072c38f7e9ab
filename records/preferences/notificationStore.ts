import { create } from 'zustand';
import { makeWriteChain } from '@/platform/writeChain';
import { database } from '../database';

type ActivityIds = ReadonlySet<string>;

type NotificationState = {
  /** Entries of the inbox that were read: notices by id, activities as "flag:…" and "message:…". */
  readIds: ActivityIds;
  /** Entries that were deleted from the inbox on this phone. */
  hiddenIds: ActivityIds;
  markRead: (id: string) => void;
  markAllRead: (ids: readonly string[]) => void;
  markUnread: (ids: readonly string[]) => void;
  hide: (ids: readonly string[]) => void;
  unhide: (ids: readonly string[]) => void;
  /** Empties both sets in memory; what is stored stays. */
  clear: () => void;
  /** Reads the sets of the open account. */
  hydrate: () => Promise<void>;
};

type SetName = 'readIds' | 'hiddenIds';

const KEYS: Record<SetName, string> = {
  readIds: 'elom_activity_read_ids_v1',
  hiddenIds: 'elom_activity_hidden_ids_v1',
};

const writes = makeWriteChain();

const readStored = async (name: SetName): Promise<ActivityIds> =>
  new Set(await database.keyValues.get<string[]>(KEYS[name]));

/** What the teacher has read and deleted in the inbox, kept on this phone for each account. */
export const useNotificationStore = create<NotificationState>((set, get) => {
  function replace(name: SetName, ids: ActivityIds) {
    set({ [name]: ids });
    writes.append(() => database.keyValues.set(KEYS[name], [...ids]));
  }
  const add = (name: SetName, ids: readonly string[]) =>
    replace(name, new Set([...get()[name], ...ids]));
  const remove = (name: SetName, ids: readonly string[]) =>
    replace(name, new Set([...get()[name]].filter((id) => !ids.includes(id))));

  return {
    readIds: new Set(),
    hiddenIds: new Set(),
    markRead: (id) => add('readIds', [id]),
    markAllRead: (ids) => add('readIds', ids),
    markUnread: (ids) => remove('readIds', ids),
    hide: (ids) => add('hiddenIds', ids),
    unhide: (ids) => remove('hiddenIds', ids),
    clear: () => set({ readIds: new Set(), hiddenIds: new Set() }),
    async hydrate() {
      const [readIds, hiddenIds] = await Promise.all([
        readStored('readIds'),
        readStored('hiddenIds'),
      ]);
      set({ readIds, hiddenIds });
    },
  };
});

export const useActivityReadIds = () => useNotificationStore((state) => state.readIds);
export const useActivityHiddenIds = () => useNotificationStore((state) => state.hiddenIds);
export const useMarkActivityRead = () => useNotificationStore((state) => state.markRead);
export const useMarkAllRead = () => useNotificationStore((state) => state.markAllRead);
export const useMarkUnread = () => useNotificationStore((state) => state.markUnread);
export const useHideActivities = () => useNotificationStore((state) => state.hide);
export const useUnhideActivities = () => useNotificationStore((state) => state.unhide);

/** Drops the writes that wait, so that none lands in the database of the next account. */
export const stopActivityPersistence = () => writes.stop();
