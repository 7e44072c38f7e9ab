import { useRouter } from 'expo-router';
import { useSession } from '@/backend/session/sessionStore';
import { Button } from '@/presentation/Button';
import { SettingsRow } from '@/presentation/settings/SettingsRow';
import { SettingsGroup, SettingsRows } from '@/presentation/settings/SettingsRows';
import { useLiveQuery } from '@/records/queries/useLiveQuery';
import { Note } from '@/screenkit/notices/Note';
import { SkeletonGroup } from '@/screenkit/skeletons/SkeletonGroup';
import { CountRow } from './CountRow';
import { Page } from './Page';
import { COUNTED_TABLES, NO_COUNTS, readStorageCounts } from './readStorageCounts';

const LABELS: Record<(typeof COUNTED_TABLES)[number], string> = {
  classes: 'Classes',
  students: 'Students',
  attendance: 'Attendance records',
  grade_items: 'Assessments',
  grade_scores: 'Grade scores',
  enrollments: 'Enrollments',
};

export function StorageSettings() {
  const router = useRouter();
  const userId = useSession()?.user?.id ?? null;
  const { data, loading } = useLiveQuery({
    name: 'storage-counts',
    tables: COUNTED_TABLES,
    key: userId,
    read: readStorageCounts,
    initial: NO_COUNTS,
  });
  const openSync = () => router.push('/sync');

  return (
    <Page title="Storage">
      <SettingsGroup
        label="On this device"
        description="Saved records across your available workspaces. These are record counts, not file sizes."
      />
      <SkeletonGroup label="Loading saved record counts" loading={loading}>
        <SettingsRows>
          {COUNTED_TABLES.map((table) => (
            <CountRow
              key={table}
              label={LABELS[table]}
              count={loading ? '—' : (data.counts[table] ?? 0).toLocaleString('en')}
            />
          ))}
        </SettingsRows>
      </SkeletonGroup>
      <SettingsRows>
        <SettingsRow
          icon="sync"
          label="Waiting to sync"
          subtitle={loading ? 'Loading…' : String(data.pending)}
          subtitleNumeric
          onPress={openSync}
        />
      </SettingsRows>
      <Note>
        Records stay available offline. Signing out removes this device’s local data, including
        changes that have not synced.
      </Note>
      <Button label="Open Sync" variant="secondary" onPress={openSync} />
    </Page>
  );
}
