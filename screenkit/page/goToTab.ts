import { router } from 'expo-router';

const TABS = { '/': '/(app)/(tabs)', '/classes': '/classes', '/students': '/students' } as const;

/**
 * Goes to one of the dock's tabs and leaves the pages above it. A `push` or `replace` from such a
 * page would lay a second set of tabs over the first, and the next back would seem dead.
 */
export function goToTab(tab: keyof typeof TABS): void {
  const address = TABS[tab];
  if (router.canDismiss()) router.dismissTo(address);
  else router.replace(address);
}
