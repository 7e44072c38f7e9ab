import { useTeacherIdentity } from '@/backend/session/teacherIdentity';
import { type ThemePreference, useDevicePreferences } from '@/localisation/devicePreferencesStore';
import { appInfo } from '@/platform/appInfo';
import { buildSettings } from '@/platform/buildSettings';
import { links } from '@/platform/links';
import { SettingsLink } from '@/presentation/settings/SettingsLink';
import { SettingsRow } from '@/presentation/settings/SettingsRow';
import { SettingsRows } from '@/presentation/settings/SettingsRows';
import { TeacherAvatar } from '@/screenkit/avatars/TeacherAvatar';
import { useToast } from '@/shell/toasts/toastStore';
import { sectionAddress } from '../pages/sections';

export type HubSheet = 'theme' | 'language' | 'reminders' | 'sign-out';

const THEME_LABELS: Record<ThemePreference, string> = {
  light: 'Light',
  dark: 'Dark',
  system: 'Follow phone settings',
};

/** The rows that lead to every setting of the app. */
export function SettingsHub({ onOpenSheet }: { onOpenSheet: (sheet: HubSheet) => void }) {
  const toast = useToast();
  const { name, email, uri } = useTeacherIdentity();
  const theme = useDevicePreferences((state) => state.theme);
  const language = useDevicePreferences((state) => state.language);
  const openSite = (page: 'privacy' | 'terms') => () =>
    links
      .open(`${buildSettings.siteUrl}/${page}`)
      .catch(() => toast('Could not open the link. Please try again.', 'error'));

  return (
    <>
      <SettingsRows>
        <SettingsLink
          leading={<TeacherAvatar name={name} uri={uri} />}
          label={name}
          nativeLabel
          subtitle={email ?? undefined}
          to="/profile"
        />
      </SettingsRows>

      <SettingsRows label="Account">
        <SettingsLink
          icon="account-security"
          label="Login and Security"
          subtitle="Password and linked sign-in methods"
          to="/login-security"
        />
      </SettingsRows>

      <SettingsRows label="Workspace">
        <SettingsLink
          icon="workspace"
          label="Workspace Settings"
          subtitle="School year, grading and school access"
          to={sectionAddress('workspace')}
        />
      </SettingsRows>

      <SettingsRows label="Appearance">
        <SettingsRow
          icon="theme"
          label="Theme"
          subtitle={THEME_LABELS[theme]}
          opensSheet
          onPress={() => onOpenSheet('theme')}
        />
        <SettingsRow
          icon="language"
          label="Language"
          subtitle={language === 'fil' ? 'Filipino' : 'English'}
          opensSheet
          onPress={() => onOpenSheet('language')}
        />
      </SettingsRows>

      <SettingsRows label="Notifications">
        <SettingsLink
          icon="notification"
          label="Account Notifications"
          subtitle="Phone alerts for sign-ins, school access and announcements"
          to={sectionAddress('notifications')}
        />
        <SettingsRow
          icon="reminders"
          label="Class Reminders"
          subtitle="Choose when to be reminded"
          opensSheet
          onPress={() => onOpenSheet('reminders')}
        />
      </SettingsRows>

      <SettingsRows label="Data & Privacy">
        <SettingsLink
          icon="offline-data"
          label="Offline Data"
          subtitle="Wi-Fi only sync and records waiting to send"
          to={sectionAddress('offline')}
        />
        <SettingsLink
          icon="storage"
          label="Storage"
          subtitle="Records saved on this device"
          to={sectionAddress('storage')}
        />
        <SettingsLink
          icon="app-permissions"
          label="App Permissions"
          subtitle="Notifications and profile photos"
          to={sectionAddress('permissions')}
        />
        <SettingsRow icon="privacy" label="Privacy Notice" onPress={openSite('privacy')} />
      </SettingsRows>

      <SettingsRows label="Help & About">
        <SettingsLink icon="support" label="Contact Support" to="/feedback" />
        <SettingsRow icon="legal" label="Terms of Use" onPress={openSite('terms')} />
        <SettingsLink
          icon="info"
          label="About ELOM"
          subtitle={appInfo.version ?? 'Version unavailable'}
          to={sectionAddress('about')}
        />
      </SettingsRows>

      <SettingsRows>
        <SettingsRow
          icon="logout"
          label="Sign Out"
          tone="danger"
          opensSheet
          onPress={() => onOpenSheet('sign-out')}
        />
      </SettingsRows>
    </>
  );
}
