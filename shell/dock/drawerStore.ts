import { create } from 'zustand';

type DrawerState = {
  /** The menu panel is open or opening: nothing else on the screen can be reached. */
  open: boolean;
  /** It is on the screen, even if it closes. */
  mounted: boolean;
};

export const CLOSED: DrawerState = { open: false, mounted: false };

export const useDrawerStore = create<DrawerState>(() => CLOSED);
