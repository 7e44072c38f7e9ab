import type { Href } from 'expo-router';

/** What `section` in the address of the settings may be. Anything else is the page about the app. */
export type SettingsSection =
  | 'workspace'
  | 'school-year'
  | 'grading'
  | 'storage'
  | 'permissions'
  | 'notifications'
  | 'delivery'
  | 'offline'
  | 'about';

export const sectionAddress = (section: SettingsSection): Href => ({
  pathname: '/settings',
  params: { section },
});
