import type { Href } from 'expo-router';
import { usePendingCount } from '@/backend/connectivity/connectivityStore';
import type { IconName } from '@/presentation/Icon';
import type { NavGlyphName } from './navGlyphs';
import type { SlotKey } from './slots';

export type MenuItem = {
  label: string;
  icon: IconName;
  glyph?: NavGlyphName;
  href: Href;
  badge?: string;
};

export type NavTab = MenuItem & {
  id: Exclude<SlotKey, 'menu'>;
  glyph: NavGlyphName;
  href: '/' | '/classes' | '/students';
  /** What the tab navigator calls the tab's screen. */
  screen: 'index' | 'classes' | 'students';
};

export const TABS: readonly NavTab[] = [
  { id: 'home', glyph: 'home', icon: 'home', label: 'Home', href: '/', screen: 'index' },
  {
    id: 'classes',
    glyph: 'classes',
    icon: 'classes',
    label: 'Classes',
    href: '/classes',
    screen: 'classes',
  },
  {
    id: 'students',
    glyph: 'students',
    icon: 'roster',
    label: 'Students',
    href: '/students',
    screen: 'students',
  },
];

/** The tab of exactly this address. */
export const activeTabFor = (path: Href | string | null): NavTab['id'] | null =>
  TABS.find(({ href }) => href === path)?.id ?? null;

/** Where else the menu leads, after the tabs. */
export function useMenuItems(): MenuItem[] {
  const waiting = usePendingCount();
  return [
    { label: 'Messages', icon: 'sms', href: '/messages' },
    { label: 'Reports', icon: 'reports', glyph: 'reports', href: '/reports' },
    {
      label: 'Sync',
      icon: 'sync',
      href: '/sync',
      badge: waiting > 0 ? String(waiting) : undefined,
    },
    { label: 'At Risk', icon: 'at-risk', href: '/reports/at-risk' },
    { label: 'Archive', icon: 'archived', href: '/archive' },
    { label: 'Profile', icon: 'person', href: '/profile' },
  ];
}
