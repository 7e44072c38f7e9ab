import type { ComponentType } from 'react';
import { AboutSettings } from './AboutSettings';
import { DeliverySettings } from './DeliverySettings';
import { GradingSettings } from './GradingSettings';
import { NotificationSettings } from './NotificationSettings';
import { OfflineSettings } from './OfflineSettings';
import { PermissionSettings } from './PermissionSettings';
import { SchoolYearSettings } from './SchoolYearSettings';
import { StorageSettings } from './StorageSettings';
import type { SettingsSection } from './sections';
import { WorkspaceSettings } from './WorkspaceSettings';

const PAGES = new Map<string, ComponentType>(
  Object.entries({
    workspace: WorkspaceSettings,
    'school-year': SchoolYearSettings,
    grading: GradingSettings,
    storage: StorageSettings,
    permissions: PermissionSettings,
    notifications: NotificationSettings,
    delivery: DeliverySettings,
    offline: OfflineSettings,
    about: AboutSettings,
  } satisfies Record<SettingsSection, ComponentType>),
);

/** The page of a section, as the address names it. */
export function SettingsDetail({ section }: { section: string }) {
  const SectionPage = PAGES.get(section) ?? AboutSettings;
  return <SectionPage />;
}
