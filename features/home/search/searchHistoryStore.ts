import { z } from 'zod';
import { create } from 'zustand';
import { longest } from '@/domain/lengths';
import { makeWriteChain } from '@/platform/writeChain';
import { database } from '@/records/database';
import { normalizeSearch, SEARCH_GROUPS, type SearchFilterValue } from './searchRules';

const SEARCHES_KEPT = 5;
const WORKSPACES_KEPT = 16;
const STORAGE_KEY = 'elom_recent_searches_v1';

const recentSearchSchema = z.object({
  query: z.string().trim().min(1).check(longest(160)),
  filter: z.enum(['All', ...SEARCH_GROUPS]),
});

export type RecentSearch = z.infer<typeof recentSearchSchema>;

/** Recent searches by workspace: the newest first, and the workspace searched last first. */
type Scopes = ReadonlyMap<string, readonly RecentSearch[]>;

const storedSchema = z.object({
  owner: z.string(),
  scopes: z.record(z.string(), z.array(recentSearchSchema).max(SEARCHES_KEPT)),
});

type SearchHistoryState = {
  owner: string | null;
  /** The owner's stored searches have been read. */
  ready: boolean;
  scopes: Scopes;
  hydrate: (owner: string) => Promise<void>;
  remember: (owner: string, workspaceId: string, query: string, filter: SearchFilterValue) => void;
  remove: (owner: string, workspaceId: string, search: RecentSearch) => void;
  clearScope: (owner: string, workspaceId: string) => void;
};

export const emptyRecentSearches: readonly RecentSearch[] = [];

/** Two searches with the same key are one, whatever their filters. */
export const recentSearchKey = ({ query }: RecentSearch) => normalizeSearch(query);

const writes = makeWriteChain();
const EMPTY = { owner: null, ready: false, scopes: new Map() };

async function readScopes(owner: string): Promise<Scopes> {
  const value = await database.keyValues.get(STORAGE_KEY).catch(() => null);
  const stored = storedSchema.safeParse(value).data;
  return new Map(stored?.owner === owner ? Object.entries(stored.scopes) : []);
}

/** The last searches of the signed-in account, for each workspace. */
export const useSearchHistory = create<SearchHistoryState>((set, get) => {
  let loads = 0;

  function replace(owner: string, change: (scopes: Scopes) => Scopes) {
    const state = get();
    if (!state.ready || state.owner !== owner) return;
    const scopes = change(state.scopes);
    set({ scopes });
    writes.append(() =>
      database.keyValues.set(STORAGE_KEY, { owner, scopes: Object.fromEntries(scopes) }),
    );
  }

  return {
    ...EMPTY,

    async hydrate(owner) {
      if (get().owner === owner) return;
      loads += 1;
      const load = loads;
      set({ ...EMPTY, owner });
      await writes.stop();
      const scopes = await readScopes(owner);
      if (load === loads && get().owner === owner) set({ ready: true, scopes });
    },

    remember(owner, workspaceId, query, filter) {
      const search = recentSearchSchema.safeParse({
        query: query.replace(/\s+/g, ' '),
        filter,
      }).data;
      if (!search || recentSearchKey(search) === '') return;
      replace(owner, (scopes) => {
        const others = [...scopes].filter(([id]) => id !== workspaceId);
        const earlier = (scopes.get(workspaceId) ?? []).filter(
          (entry) => recentSearchKey(entry) !== recentSearchKey(search),
        );
        const searches = [search, ...earlier].slice(0, SEARCHES_KEPT);
        return new Map([[workspaceId, searches] as const, ...others].slice(0, WORKSPACES_KEPT));
      });
    },

    remove(owner, workspaceId, search) {
      replace(owner, (scopes) =>
        new Map(scopes).set(
          workspaceId,
          (scopes.get(workspaceId) ?? []).filter(
            (entry) => recentSearchKey(entry) !== recentSearchKey(search),
          ),
        ),
      );
    },

    clearScope(owner, workspaceId) {
      replace(owner, (scopes) => new Map([...scopes].filter(([id]) => id !== workspaceId)));
    },
  };
});

/** Drops the writes that wait, so that none lands in the database of the next account. */
export const stopSearchHistoryPersistence = () => writes.stop();

/** Forgets the searches, also those stored in the open database. */
export async function clearSearchHistory(): Promise<void> {
  await writes.stop();
  useSearchHistory.setState(EMPTY);
  await database.keyValues.remove(STORAGE_KEY);
}
