import { useRouter } from 'expo-router';
import { useTeacherIdentity } from '@/backend/session/teacherIdentity';
import { type ThemePreference, useDevicePreferences } from '@/localisation/devicePreferencesStore';
import { appInfo } from '@/platform/appInfo';
import { buildSettings } from '@/platform/buildSettings';
import { links } from '@/platform/links';
import { SettingsRow } from '@/presentation/settings/SettingsRow';
import { SettingsGroup, SettingsRows } from '@/presentation/settings/SettingsRows';
import { TeacherAvatar } from '@/screenkit/avatars/TeacherAvatar';
import { useToast } from '@/shell/toasts/toastStore';
import { type SettingsSection, sectionAddress } from '../pages/sections';

export type HubSheet = 'theme' | 'language' | 'reminders' | 'sign-out';

const THEME_LABELS: Record<ThemePreference, string> = {
  light: 'Light',
  dark: 'Dark',
  system: 'Follow phone settings',
};

/** The rows that lead to every setting of the app. */
export function SettingsHub({ onOpenSheet }: { onOpenSheet: (sheet: HubSheet) => void }) {
  const router = useRouter();
  const toast = useToast();
  const { name, email, uri } = useTeacherIdentity();
  const theme = useDevicePreferences((state) => state.theme);
  const language = useDevicePreferences((state) => state.language);
  const openSection = (section: SettingsSection) => () => router.push(sectionAddress(section));
  const openSite = (page: 'privacy' | 'terms') => () =>
    links
      .open(`${buildSettings.siteUrl}/${page}`)
      .catch(() => toast('Could not open the link. Please try again.'));

  return (
    <>
      <SettingsRows>
        <SettingsRow
          leading={<TeacherAvatar name={name} uri={uri} />}
          label={name}
          nativeLabel
          subtitle={email ?? undefined}
          onPress={() => router.push('/profile')}
        />
      </SettingsRows>

      <SettingsGroup label="Account" />
      <SettingsRows>
        <SettingsRow
          icon="account-security"
          label="Login and Security"
          subtitle="Password and linked sign-in methods"
          onPress={() => router.push('/login-security')}
        />
      </SettingsRows>

      <SettingsGroup label="Workspace" />
      <SettingsRows>
        <SettingsRow
          icon="workspace"
          label="Workspace Settings"
          subtitle="School year, grading and school access"
          onPress={openSection('workspace')}
        />
      </SettingsRows>

      <SettingsGroup label="Appearance" />
      <SettingsRows>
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

      <SettingsGroup label="Notifications" />
      <SettingsRows>
        <SettingsRow
          icon="notification"
          label="Account Notifications"
          subtitle="Phone alerts for sign-ins, school access and announcements"
          onPress={openSection('notifications')}
        />
        <SettingsRow
          icon="reminders"
          label="Class Reminders"
          subtitle="Choose when to be reminded"
          opensSheet
          onPress={() => onOpenSheet('reminders')}
        />
      </SettingsRows>

      <SettingsGroup label="Data & Privacy" />
      <SettingsRows>
        <SettingsRow
          icon="offline-data"
          label="Offline Data"
          subtitle="Wi-Fi only sync and records waiting to send"
          onPress={openSection('offline')}
        />
        <SettingsRow
          icon="storage"
          label="Storage"
          subtitle="Records saved on this device"
          onPress={openSection('storage')}
        />
        <SettingsRow
          icon="app-permissions"
          label="App Permissions"
          subtitle="Notifications and profile photos"
          onPress={openSection('permissions')}
        />
        <SettingsRow icon="privacy" label="Privacy Notice" onPress={openSite('privacy')} />
      </SettingsRows>

      <SettingsGroup label="Help & About" />
      <SettingsRows>
        <SettingsRow
          icon="support"
          label="Contact Support"
          onPress={() => router.push('/feedback')}
        />
        <SettingsRow icon="legal" label="Terms of Use" onPress={openSite('terms')} />
        <SettingsRow
          icon="info"
          label="About ELOM"
          subtitle={appInfo.version ?? 'Version unavailable'}
          onPress={openSection('about')}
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
