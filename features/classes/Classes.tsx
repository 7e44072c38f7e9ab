import { useRouter } from 'expo-router';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSession } from '@/backend/session/sessionStore';
import { SearchField } from '@/presentation/fields/SearchField';
import { SeenFirst } from '@/presentation/SeenFirst';
import { ChoiceSheet } from '@/presentation/sheet/ChoiceSheet';
import { ClassSortSheet } from '@/presentation/sheet/ClassSortSheet';
import { field } from '@/presentation/tokens/field';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import type { TeacherClassCard } from '@/records/classes/teacherClasses';
import { prefetchClassDetail } from '@/records/classes/useClassDetail';
import { useClassDetailsAhead } from '@/records/classes/useClassDetailsAhead';
import { useTeacherClasses } from '@/records/classes/useTeacherClasses';
import { useClassViewStore } from '@/records/preferences/classViewStore';
import { useStarredIds } from '@/records/preferences/starredStore';
import { prefetchSchoolYearCalendar } from '@/records/school/schoolCalendar';
import { useActiveWorkspace } from '@/records/workspaces/useWorkspaces';
import { HeaderButton, RoundButton } from '@/screenkit/headers/HeaderButton';
import { ListFilterBar } from '@/screenkit/headers/ListFilterBar';
import { ListViewSheet } from '@/screenkit/headers/ListViewSheet';
import { TabHeader } from '@/screenkit/headers/TabHeader';
import { Screen } from '@/screenkit/page/Screen';
import { useLocalRefresh } from '@/screenkit/refresh/useLocalRefresh';
import { SkeletonList } from '@/screenkit/skeletons/SkeletonList';
import { ClassCards } from './tab/ClassCards';
import { NoClasses } from './tab/NoClasses';
import { shownClasses } from './tab/shownClasses';

const FILTERS = [
  { value: 'all', label: 'All Classes', icon: 'classes' },
  { value: 'starred', label: 'Starred', icon: 'star' },
] as const;

const SKELETONS = { cards: 'class-card', grid: 'class-grid', list: 'class-row' } as const;

/** The teacher's classes in the active workspace. */
export function Classes() {
  const { text, format } = usePresentation();
  const router = useRouter();
  const userId = useSession()?.user?.id ?? null;
  const workspace = useActiveWorkspace();
  const { loading, cards, schoolYearLabel, schoolYears, retry } = useTeacherClasses(userId);
  const { refreshing, refresh } = useLocalRefresh(retry);
  const { sort, direction, view, setSort, setDirection, setView } = useClassViewStore();
  const starred = useStarredIds();
  const [search, setSearch] = useState('');
  const [onlyStarred, setOnlyStarred] = useState(false);
  const [sheet, setSheet] = useState<'filter' | 'sort' | 'view' | null>(null);
  const closeSheet = () => setSheet(null);

  const shown = shownClasses(cards, {
    search,
    starred: onlyStarred ? starred : null,
    sort,
    direction,
  });

  useClassDetailsAhead(cards.map(({ id }) => id));

  const addClass = () => router.push('/classes/new');
  function openClass({ id }: TeacherClassCard) {
    prefetchClassDetail(id);
    router.push(`/classes/${id}`);
  }
  function openSchedule() {
    const year = schoolYears.find(({ label }) => label === schoolYearLabel);
    if (workspace && year) prefetchSchoolYearCalendar(workspace.id, year.id);
    router.push('/classes/schedule');
  }

  return (
    <Screen
      header={
        <TabHeader
          large
          translucent
          title={loading ? 'My Classes' : format('My Classes ({0})', [cards.length])}
          trailing={<HeaderButton icon="add-class" label="Add Class" onPress={addClass} />}
        />
      }
      onRefresh={refresh}
      refreshing={refreshing}
    >
      <View style={styles.searchRow}>
        <SearchField
          shape="pill"
          label="Search classes by subject, section, grade level or code"
          placeholder={text('Search')}
          value={search}
          onChangeText={setSearch}
          style={styles.search}
        />
        <RoundButton
          icon="filter-options"
          label={onlyStarred ? 'Filter Classes, Starred' : 'Filter Classes'}
          dot={onlyStarred}
          expanded={sheet === 'filter'}
          onPress={() => setSheet('filter')}
        />
      </View>
      <ListFilterBar
        contextLabel={
          loading
            ? text('School Year')
            : schoolYearLabel
              ? format('S.Y. {0}', [schoolYearLabel])
              : text('No active school year')
        }
        contextActionLabel="Schedule"
        contextHint="Open your class schedule"
        onContextPress={openSchedule}
        onSort={() => setSheet('sort')}
        onView={() => setSheet('view')}
        viewIcon={`view-${view}`}
      />
      <SeenFirst shown={shown.length > 0} style={styles.list}>
        {loading ? (
          <SkeletonList variant={SKELETONS[view]} count={3} label="Loading your classes" />
        ) : shown.length > 0 ? (
          <ClassCards classes={shown} view={view} onOpen={openClass} />
        ) : (
          <NoClasses
            hasClasses={cards.length > 0}
            isPersonal={workspace?.isPersonal ?? true}
            search={search.trim()}
            onlyStarred={onlyStarred}
            onAdd={addClass}
            onClear={() => {
              setSearch('');
              setOnlyStarred(false);
            }}
          />
        )}
      </SeenFirst>
      <ChoiceSheet
        visible={sheet === 'filter'}
        onDismiss={closeSheet}
        title="Filter Classes"
        options={FILTERS}
        selected={onlyStarred ? 'starred' : 'all'}
        onSelect={(filter) => setOnlyStarred(filter === 'starred')}
      />
      <ClassSortSheet
        visible={sheet === 'sort'}
        onDismiss={closeSheet}
        sort={sort}
        direction={direction}
        onSort={setSort}
        onDirection={setDirection}
      />
      <ListViewSheet
        visible={sheet === 'view'}
        onDismiss={closeSheet}
        view={view}
        onView={setView}
      />
    </Screen>
  );
}

const styles = StyleSheet.create({
  searchRow: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space[3],
    // The page's top edge would cut off the ring of the focused field.
    marginTop: field.ringWidth,
  },
  search: { flex: 1 },
  list: { marginTop: space[5] },
});
