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
