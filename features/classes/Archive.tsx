import { useRouter } from 'expo-router';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { homeType } from '@/presentation/textStyles';
import { duration } from '@/presentation/tokens/motion';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { useWorkspaceQuery } from '@/records/workspaces/useWorkspaceQuery';
import { EmptyState } from '@/screenkit/emptyStates/EmptyState';
import { ScreenHeader } from '@/screenkit/headers/ScreenHeader';
import { Screen } from '@/screenkit/page/Screen';
import { ScreenList } from '@/screenkit/page/ScreenList';
import { useBackOr } from '@/screenkit/page/useBackOr';
import { SkeletonList } from '@/screenkit/skeletons/SkeletonList';
import { SegmentedTabs } from '@/screenkit/tabs/SegmentedTabs';
import { ArchivedClassRow, PastEnrollmentRow } from './archive/ArchiveRow';
import {
  type ArchivedClassEntry,
  EMPTY_ARCHIVE,
  type PastEnrollmentEntry,
  readArchive,
} from './archive/readArchive';

const TABS = [
  { value: 'classes', label: 'Classes' },
  { value: 'students', label: 'Students' },
] as const;

type Tab = (typeof TABS)[number]['value'];

const NOTES: Record<Tab, string> = {
  classes:
    'Open an archived class to review its records. Restore a teacher-managed class with Restore Class in its More menu.',
  students: 'Past class enrollments. A student may still be active in another class.',
};

/** What has left the teacher's active work in the workspace. */
export function Archive() {
  const { paint, text } = usePresentation();
  const router = useRouter();
  const back = useBackOr('/classes');
  const [tab, setTab] = useState<Tab>('classes');
  const { workspace, ...archive } = useWorkspaceQuery({
    name: 'archive',
    tables: [
      'classes',
      'subjects',
      'sections',
      'school_years',
      'students',
      'enrollments',
      'schools',
      'school_memberships',
    ],
    read: readArchive,
    initial: EMPTY_ARCHIVE,
    reportErrors: false,
  });
  const isShown = !archive.loading && archive.error === null;
  const entries: (ArchivedClassEntry | PastEnrollmentEntry)[] = isShown ? archive.data[tab] : [];

  return (
    <Screen
      scroll={false}
      headerRule={false}
      header={<ScreenHeader title={text('Archive')} subtitle={workspace?.name} onBack={back} />}
      headerAccessory={
        <View style={styles.tabs}>
          <SegmentedTabs
            label="Archive records"
            options={TABS}
            value={tab}
            onChange={setTab}
            transitionDuration={duration.fast}
          />
        </View>
      }
    >
      <ScreenList
        data={entries}
        keyExtractor={({ id }) => id}
        gap={space[3]}
        ListHeaderComponent={
          <Text style={[paint(homeType.body), styles.note]}>{text(NOTES[tab])}</Text>
        }
        ListEmptyComponent={
          <NothingArchived
            tab={tab}
            loading={archive.loading}
            failure={archive.error}
            hasWorkspace={workspace !== null}
            onRetry={archive.retry}
          />
        }
        renderItem={({ item }) =>
          'studentId' in item ? (
            <PastEnrollmentRow
              entry={item}
              onPress={() => {
                const { studentId, classId } = item;
                router.push({ pathname: '/students/[studentId]', params: { studentId, classId } });
              }}
            />
          ) : (
            <ArchivedClassRow entry={item} onPress={() => router.push(`/classes/${item.id}`)} />
          )
        }
      />
    </Screen>
  );
}

type NothingArchivedProps = {
  tab: Tab;
  loading: boolean;
  failure: string | null;
  hasWorkspace: boolean;
  onRetry: () => void;
};

function NothingArchived({ tab, loading, failure, hasWorkspace, onRetry }: NothingArchivedProps) {
  if (loading) return <SkeletonList count={3} label="Loading archive" />;
  if (failure !== null) {
    return (
      <EmptyState
        placement="screen"
        illustration="my-classes"
        title="Archive unavailable"
        body={failure}
        actionLabel="Try Again"
        onAction={onRetry}
      />
    );
  }
  if (!hasWorkspace) {
    return (
      <EmptyState
        title="Choose a workspace"
        body="Choose a workspace from Menu to review its archive."
      />
    );
  }
  return tab === 'classes' ? (
    <EmptyState
      illustration="my-classes"
      title="No archived classes"
      body="Classes you archive in this workspace appear here with their records."
    />
  ) : (
    <EmptyState
      illustration="student-roster"
      title="No past enrollments"
      body="Students from archived classes and ended enrollments appear here."
    />
  );
}

const styles = StyleSheet.create({
  tabs: { paddingHorizontal: space[5], paddingTop: space[1] },
  note: { paddingTop: space[6], paddingBottom: space[3] },
});
