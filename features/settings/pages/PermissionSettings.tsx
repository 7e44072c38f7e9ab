import { StyleSheet, View } from 'react-native';
import { links } from '@/platform/links';
import { Button } from '@/presentation/Button';
import { SettingsRow } from '@/presentation/settings/SettingsRow';
import { SettingsGroup, SettingsRows } from '@/presentation/settings/SettingsRows';
import { Note } from '@/screenkit/notices/Note';
import { useToast } from '@/shell/toasts/toastStore';
import { Page } from './Page';
import { PERMISSION_TEXTS } from './permissionTexts';
import { type Permissions, usePermissions } from './usePermissions';

export function PermissionSettings() {
  const toast = useToast();
  const { permissions, hasFailed, busy, read, request } = usePermissions();
  const stateOf = (name: keyof Permissions) =>
    permissions ? PERMISSION_TEXTS[permissions[name]] : 'Checking…';

  return (
    <Page title="App Permissions">
      <SettingsGroup
        label="Your control"
        description="Allow only what you need. You can review permissions in your phone settings at any time."
      />
      <View aria-busy={busy} style={busy && styles.untouchable}>
        <SettingsRows>
          <SettingsRow
            icon="notification"
            label="Notifications"
            subtitle={stateOf('notifications')}
            onPress={() => request('notifications')}
          />
          <SettingsRow
            icon="photos"
            label="Photos"
            subtitle={stateOf('photos')}
            onPress={() => request('photos')}
          />
        </SettingsRows>
      </View>
      <Note>Notifications support class reminders. Photos let you choose a profile picture.</Note>
      {hasFailed && <Button label="Try Again" variant="secondary" onPress={read} />}
      <Button
        label="Open Phone Settings"
        variant="secondary"
        onPress={() =>
          links.openSettings().catch(() => toast('Could not open phone settings.', 'error'))
        }
      />
    </Page>
  );
}

const styles = StyleSheet.create({ untouchable: { pointerEvents: 'none' } });
