import { type Href, useRouter } from 'expo-router';
import { useRef, useState } from 'react';
import { type FlatList, StyleSheet, Text, type TextInput, View } from 'react-native';
import { useSession } from '@/backend/session/sessionStore';
import { counted } from '@/domain/counted';
import { Announced } from '@/presentation/Announced';
import { Heading } from '@/presentation/Heading';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { useUnhurried } from '@/presentation/useUnhurried';
import { Screen } from '@/screenkit/page/Screen';
import { ScreenList } from '@/screenkit/page/ScreenList';
import { StickyFade } from '@/screenkit/page/StickyFade';
import { useBackOr } from '@/screenkit/page/useBackOr';
import { ConfirmModal } from '@/screenkit/questions/ConfirmModal';
import { NoResults } from './search/NoResults';
import { RecentHeading, RecentRow } from './search/RecentSearches';
import type { SearchRecord } from './search/readSearchRecords';
import { SearchFilters } from './search/SearchFilters';
import { SearchHeader } from './search/SearchHeader';
import { SearchResult } from './search/SearchResult';
import type { SearchRow } from './search/searchRows';
import type { SearchFilterValue } from './search/searchRules';
import { NOTHING_ASKED, useAnswer } from './search/useAnswer';
import { useGlobalSearch } from './search/useGlobalSearch';
import { useRecentSearches } from './search/useRecentSearches';

/** Finds learners, classes, assessments and flags by whatever comes to the teacher's mind. */
export function GlobalSearch() {
  const { text } = usePresentation();
  const router = useRouter();
  const back = useBackOr('/');
  const userId = useSession()?.user?.id ?? null;
  const { data: records, loading, error, retry, workspace } = useGlobalSearch(userId);
  const history = useRecentSearches(userId, workspace?.id ?? null);
  const { entries, remember, remove, askToClear } = history;
  const unhurried = useUnhurried();
  const [asked, setAsked] = useState(NOTHING_ASKED);
  // For the rows: with a handler that changed at each letter, all of them would be drawn again.
  const latest = useRef(asked);
  const [searching, setSearching] = useState(false);
  const field = useRef<TextInput>(null);
  const list = useRef<FlatList<SearchRow>>(null);

  const isShown = !loading && error === null && workspace !== null;
  const { answered, counts, rows } = useAnswer(asked, isShown ? records : null, entries);
  const count = counts?.[answered.filter];

  function ask(changed: Partial<typeof asked>) {
    latest.current = { ...latest.current, ...changed };
    setAsked(latest.current);
    list.current?.scrollToOffset({ offset: 0, animated: false });
  }
  function keepSearch() {
    remember(latest.current.query, latest.current.filter);
    field.current?.blur();
  }
  function open({ href }: SearchRecord) {
    keepSearch();
    router.push(href as Href);
  }

  const drawRow = (row: SearchRow) => {
    switch (row.kind) {
      case 'recent-heading':
        return <RecentHeading onClear={askToClear} />;
      case 'recent':
        return (
          <RecentRow
            entry={row.entry}
            onSearch={ask}
            // The next one comes up beneath the finger.
            onRemove={unhurried(() => remove(row.entry))}
          />
        );
      case 'heading':
        return <GroupHeading group={row.group} count={row.count} isFirst={row.isFirst} />;
      case 'result':
        return <SearchResult record={row.record} onOpen={open} />;
    }
  };

  return (
    <Screen
      scroll={false}
      largeTitle={false}
      headerRule={false}
      header={
        <SearchHeader
          field={field}
          query={asked.query}
          onQuery={(typed) => ask({ query: typed })}
          searching={searching}
          onSearching={setSearching}
          onSubmit={keepSearch}
          onClose={() => {
            ask({ query: '' });
            field.current?.blur();
          }}
          onBack={back}
        />
      }
    >
      <ScreenList
        ref={list}
        data={rows}
        keyExtractor={({ key }) => key}
        renderItem={({ item }) => drawRow(item)}
        gap={space[2]}
        // More than fit above the keyboard.
        inSight={6}
        turn={answered}
        keyboardShouldPersistTaps="handled"
        keyboardDismissMode="on-drag"
        stickyHeaderIndices={[0]}
        ListHeaderComponent={
          <Band
            filter={asked.filter}
            counts={counts}
            onFilter={(chosen) => ask({ filter: chosen })}
            line={[
              count !== undefined && counted(count, 'result'),
              workspace?.name ?? text('Your workspace records'),
            ]
              .filter(Boolean)
              .join(' · ')}
          />
        }
        ListEmptyComponent={
          <NoResults
            loading={loading}
            hasFailed={error !== null}
            onRetry={retry}
            hasWorkspace={workspace !== null}
            hasRecords={records.length > 0}
            counts={counts}
            filter={answered.filter}
            onSearchAll={() => ask({ filter: 'All' })}
            isHistoryReady={history.isReady}
          />
        }
      />
      <ConfirmModal
        visible={history.isAsking}
        icon="delete"
        title="Clear recent searches?"
        message="This removes your recent searches in this workspace."
        confirmLabel="Clear All"
        onConfirm={history.clear}
        onCancel={history.keep}
      />
    </Screen>
  );
}

type BandProps = {
  filter: SearchFilterValue;
  counts: Parameters<typeof SearchFilters>[0]['counts'];
  onFilter: (filter: SearchFilterValue) => void;
  line: string;
};

/** Stays above the results, which fade out beneath it. */
function Band({ filter, counts, onFilter, line }: BandProps) {
  const { paint } = usePresentation();
  return (
    <View style={styles.edges}>
      <View style={paint(styles.band)}>
        <SearchFilters value={filter} counts={counts} onChange={onFilter} />
        <Announced>
          <Text numberOfLines={1} style={paint(homeType.meta)}>
            {line}
          </Text>
        </Announced>
      </View>
      <StickyFade />
    </View>
  );
}

type GroupHeadingProps = Pick<
  Extract<SearchRow, { kind: 'heading' }>,
  'group' | 'count' | 'isFirst'
>;

function GroupHeading({ group, count, isFirst }: GroupHeadingProps) {
  const { paint, text } = usePresentation();
  return (
    <View style={[styles.heading, !isFirst && styles.later]}>
      <Heading style={paint([homeType.group, styles.grow])}>{text(group)}</Heading>
      <Text style={paint(homeType.meta)}>{count}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  // Up to the edges of the page: the cards that scroll beneath have shadows.
  edges: { marginHorizontal: -space[5], pointerEvents: 'box-none' },
  band: {
    gap: space[3],
    paddingHorizontal: space[5],
    paddingTop: space[1],
    backgroundColor: color.surfacePage,
  },
  heading: { flexDirection: 'row', alignItems: 'center', gap: space[3] },
  later: { paddingTop: space[4] },
  grow: { flex: 1 },
});
