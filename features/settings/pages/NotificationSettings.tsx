import { useState } from 'react';
import { View } from 'react-native';
import { links } from '@/platform/links';
import type { NotificationPermission } from '@/platform/notifications.types';
import { Button } from '@/presentation/Button';
import type { IconName } from '@/presentation/Icon';
import { SettingsLink } from '@/presentation/settings/SettingsLink';
import { SettingsRow } from '@/presentation/settings/SettingsRow';
import { SettingsGroup, SettingsRows } from '@/presentation/settings/SettingsRows';
import { settingsStyles } from '@/presentation/settings/settingsStyles';
import {
  NOTICE_ALERT_TYPES,
  type NoticeAlertType,
  useNoticeAlertPrefs,
} from '@/records/preferences/noticeAlertStore';
import {
  reminderPermission,
  requestReminderPermission,
} from '@/records/preferences/reminderPermission';
import { Toggle } from '@/screenkit/forms/Toggle';
import { useSaving } from '@/screenkit/forms/useSaving';
import { Note } from '@/screenkit/notices/Note';
import { useReadOnReturn } from '../useReadOnReturn';
import { Page } from './Page';
import { PERMISSION_FAILED } from './permissionTexts';
import { useFailureToasts } from './useFailureToasts';

const TYPES: Record<NoticeAlertType, { icon: IconName; label: string; subtitle: string }> = {
  security: {
    icon: 'account-security',
    label: 'Security',
    subtitle: 'New sign-ins, password and email changes',
  },
  school: {
    icon: 'school',
    label: 'School Access',
    subtitle: 'Joining or leaving a school, and join requests',
  },
  announcement: {
    icon: 'notification',
    label: 'Announcements',
    subtitle: 'Messages from your school administrators',
  },
};

const BLOCKS = {
  denied: {
    note: 'Notifications are turned off for ELOM in your phone settings, so no alert can show.',
    button: 'Open Phone Settings',
    act: links.openSettings,
  },
  undetermined: {
    note: 'ELOM has not been allowed to show notifications yet.',
    button: 'Allow Notifications',
    act: requestReminderPermission,
  },
};

const errorOf = ({ error }: { error: string | null }) => error;

/** Which account notices may ring the phone. */
export function NotificationSettings() {
  const alerts = useNoticeAlertPrefs();
  const [permission, setPermission] = useState<NotificationPermission | null>(null);
  const { busy, save } = useSaving();
  const block = permission === null || permission === 'granted' ? null : BLOCKS[permission];
  useFailureToasts(useNoticeAlertPrefs, errorOf);

  const read = () => reminderPermission().then(setPermission, () => setPermission(null));
  useReadOnReturn(read);

  return (
    <Page title="Notifications">
      <SettingsGroup
        label="Phone alerts"
        description="When a sync brings a new notification, ELOM can alert this phone. Tap an alert to open it."
      />
      {block && (
        <View style={settingsStyles.stack}>
          <Note icon="notification">{block.note}</Note>
          <Button
            label={block.button}
            variant="secondary"
            loading={busy}
            onPress={() =>
              save(
                async () => {
                  await block.act();
                  await read();
                },
                () => PERMISSION_FAILED,
              )
            }
          />
        </View>
      )}
      <SettingsRows>
        {NOTICE_ALERT_TYPES.map((type) => (
          <SettingsRow
            key={type}
            {...TYPES[type]}
            trailing={
              <Toggle
                label={TYPES[type].label}
                value={alerts[type]}
                disabled={block !== null}
                onValueChange={(on) => alerts.setAlert(type, on)}
              />
            }
          />
        ))}
      </SettingsRows>
      <Note>
        Turning a type off only silences the phone. Every notification still appears in
        Notifications.
      </Note>
      <SettingsRows>
        <SettingsLink
          icon="notification"
          label="Open Notifications"
          subtitle="Sign-ins, school access and announcements"
          to="/notifications"
        />
      </SettingsRows>
    </Page>
  );
}
