import { create } from 'zustand';
import { TABS } from '../dock/destinations';
import type { SlotKey } from '../dock/slots';

const store = create<{ shown: string | null }>(() => ({ shown: null }));

/** The screen of the tab that the dock has just chosen, until the navigation arrives there; else null. */
export const useShownTab = () => store((state) => state.shown);

export function showTab(key: SlotKey | null): void {
  store.setState({ shown: TABS.find(({ id }) => id === key)?.screen ?? null });
}
