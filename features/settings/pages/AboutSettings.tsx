import { appInfo } from '@/platform/appInfo';
import { SettingsRow } from '@/presentation/settings/SettingsRow';
import { SettingsRows } from '@/presentation/settings/SettingsRows';
import { Note } from '@/screenkit/notices/Note';
import { Page } from './Page';

export function AboutSettings() {
  return (
    <Page title="About ELOM">
      <SettingsRows
        label="Enter · Log · Organize · Monitor"
        description="Academic records, ready wherever you teach."
      >
        <SettingsRow label="Version" subtitle={appInfo.version ?? 'Unavailable'} />
        <SettingsRow label="Build" subtitle={appInfo.buildNumber ?? 'Unavailable'} />
        <SettingsRow
          label="Privacy"
          subtitle="Academic data is kept on this device and synced securely to your account."
        />
      </SettingsRows>
      <Note>
        ELOM keeps attendance and grades available offline. Parent/guardian messages require
        connectivity and consent.
      </Note>
    </Page>
  );
}
