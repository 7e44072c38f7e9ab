import { type Href, useLocalSearchParams, useRouter } from 'expo-router';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useConnectivityStore } from '@/backend/connectivity/connectivityStore';
import { useNow } from '@/localisation/useNow';
import { Heading } from '@/presentation/Heading';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { FilterChips } from '@/screenkit/filters/FilterChips';
import { ScreenHeader } from '@/screenkit/headers/ScreenHeader';
import { Screen } from '@/screenkit/page/Screen';
import { ScreenLargeTitle } from '@/screenkit/page/ScreenLargeTitle';
import { ScreenList } from '@/screenkit/page/ScreenList';
import { StickyFade } from '@/screenkit/page/StickyFade';
import { useBackOr } from '@/screenkit/page/useBackOr';
import { PullRefresh } from '@/screenkit/refresh/PullRefresh';
import { useOneRefresh } from '@/screenkit/refresh/useOneRefresh';
import { usePullRefresh, usePullScroll } from '@/screenkit/refresh/usePullRefresh';
import { SkeletonList } from '@/screenkit/skeletons/SkeletonList';
import { filterNotifications, type NotificationEntry } from './feed/notificationEntries';
import { useNotificationFeed } from './feed/useNotificationFeed';
import { DeleteQuestion } from './inbox/DeleteQuestion';
import { type EntryHandlers, EntryRow } from './inbox/EntryRow';
import { type InboxRow, inboxRows } from './inbox/inboxRows';
import { NoEntries } from './inbox/NoEntries';
import { useInboxActions } from './inbox/useInboxActions';
import { type NotificationFilter, notificationFilter } from './notificationFilter';
import { useRefreshErrorToast } from './tracking/useRefreshErrorToast';

/** The inbox: all that is new to the teacher, day by day. */
export function Notifications() {
  const { text } = usePresentation();
  const { bottom } = useSafeAreaInsets();
  const now = useNow().getTime();
  const feed = useNotificationFeed();
  const [filter, setFilter] = useFilter();
  const { handlers, markAllRead, question } = useEntryHandlers();

  const includesDeliveries = showsDeliveries(filter);
  const { refreshing, refresh } = useOneRefresh(() =>
    Promise.allSettled([useConnectivityStore.getState().sync(), feed.refreshDeliveries()]),
  );
  const { scrollY, onScroll } = usePullScroll();
  const pull = usePullRefresh({
    refreshing,
    onRefresh: refresh,
    scrollY,
    label: 'Refreshing notifications',
  });
  useRefreshErrorToast({
    error: feed.deliveryError,
    title: 'Delivery updates unavailable',
    scope: 'notification-deliveries',
    refreshing,
    loading: feed.deliveriesLoading,
    enabled: includesDeliveries,
    onRetry: refresh,
  });

  const entries = filterNotifications(feed.entries, filter);
  const rows = inboxRows(entries, isLoading(feed, filter), now);
  const unreadIds = feed.entries.filter(({ unread }) => unread).map(({ id }) => id);

  const drawRow = (row: InboxRow) => {
    switch (row.kind) {
      case 'filters':
        return <Filters entries={feed.entries} filter={filter} onChange={setFilter} />;
      case 'loading':
        return <SkeletonList variant="activity" count={3} label="Loading notifications" />;
      case 'empty':
        return (
          <NoEntries
            filter={filter}
            lacksDeliveries={includesDeliveries && feed.deliveryError !== null}
          />
        );
      case 'day':
        return <DayRow heading={row.heading} isFirst={row.isFirst} />;
      case 'entry':
        return <EntryRow entry={row.entry} now={now} handlers={handlers} />;
    }
  };
  return (
    <Screen
      scroll={false}
      listLargeTitle
      navClearance={false}
      headerOverlay={pull.indicator}
      header={
        <ScreenHeader
          title={text('Notifications')}
          onBack={useBackOr('/')}
          moreMenu={[
            {
              label: 'Mark All As Read',
              icon: 'mail-read',
              disabled: unreadIds.length === 0,
              onPress: () => markAllRead(unreadIds),
            },
          ]}
        />
      }
    >
      <PullRefresh control={pull}>
        <ScreenList
          data={rows}
          keyExtractor={({ key }) => key}
          renderItem={({ item }) => drawRow(item)}
          ListHeaderComponent={<ScreenLargeTitle />}
          // The large title is the first, the filters come next.
          stickyHeaderIndices={[1]}
          inSight={6}
          turn={filter}
          maxToRenderPerBatch={6}
          windowSize={9}
          showsVerticalScrollIndicator={false}
          onScroll={onScroll}
          contentContainerStyle={{ paddingBottom: bottom + space[6] }}
        />
      </PullRefresh>
      {question}
    </Screen>
  );
}

const showsDeliveries = (filter: NotificationFilter) =>
  filter === 'all' || filter === 'deliveries' || filter === 'unread';

function isLoading(feed: ReturnType<typeof useNotificationFeed>, filter: NotificationFilter) {
  if (filter === 'flags') return feed.flagsLoading;
  if (filter === 'account') return feed.accountLoading;
  return feed.loading || feed.deliveriesLoading;
}

/** The chosen filter. It begins as the address says, and follows it. */
function useFilter() {
  const { filter: parameter } = useLocalSearchParams();
  const [filter, setFilter] = useState(() => notificationFilter(parameter));
  const [lastParameter, setLastParameter] = useState(parameter);
  if (parameter !== lastParameter) {
    setLastParameter(parameter);
    setFilter(notificationFilter(parameter));
  }
  return [filter, setFilter] as const;
}

function useEntryHandlers() {
  const router = useRouter();
  const { markRead, markUnread, markAllRead, remove } = useInboxActions('notification');
  /** The entry that the teacher is asked about. */
  const [toDelete, setToDelete] = useState<string | null>(null);

  const handlers: EntryHandlers = {
    open(entry) {
      markRead(entry.id);
      router.push(addressOf(entry));
    },
    toggleRead: ({ id, unread }) => (unread ? markRead(id) : markUnread(id)),
    remove: setToDelete,
  };
  const question = (
    <DeleteQuestion
      visible={toDelete !== null}
      onCancel={() => setToDelete(null)}
      onConfirm={() => {
        if (toDelete !== null) remove(toDelete);
        setToDelete(null);
      }}
    />
  );
  return { handlers, markAllRead, question };
}

const addressOf = (entry: NotificationEntry): Href =>
  entry.kind === 'notice'
    ? { pathname: '/notifications/[noticeId]', params: { noticeId: entry.notice.id } }
    : (entry.activity.href as Href);

const CHIPS = [
  { key: 'all', label: 'All' },
  { key: 'flags', label: 'At-Risk' },
  { key: 'deliveries', label: 'Deliveries' },
  { key: 'account', label: 'Account' },
  { key: 'unread', label: 'Unread' },
] as const;

type FiltersProps = {
  entries: readonly NotificationEntry[];
  filter: NotificationFilter;
  onChange: (filter: NotificationFilter) => void;
};

function Filters({ entries, filter, onChange }: FiltersProps) {
  const { paint } = usePresentation();
  const chips = CHIPS.map((chip) => {
    if (chip.key === 'all') return chip;
    const unread = filterNotifications(entries, chip.key).filter((entry) => entry.unread);
    return { ...chip, count: unread.length || undefined };
  });
  return (
    <>
      <View style={paint(styles.filters)}>
        <FilterChips
          scroll
          label="Filter notifications"
          chips={chips}
          value={filter}
          onChange={onChange}
        />
      </View>
      <View style={styles.fade}>
        <StickyFade />
      </View>
    </>
  );
}

type DayRowProps = Pick<Extract<InboxRow, { kind: 'day' }>, 'heading' | 'isFirst'>;

function DayRow({ heading: { template, n }, isFirst }: DayRowProps) {
  const { paint, format } = usePresentation();
  return (
    <Heading style={paint([homeType.bodyStrong, styles.day, !isFirst && styles.later])}>
      {format(template, [n])}
    </Heading>
  );
}

const styles = StyleSheet.create({
  // Up to the edges of the page: the cards that scroll beneath have shadows.
  filters: {
    marginHorizontal: -space[5],
    paddingHorizontal: space[5],
    paddingTop: space[2],
    backgroundColor: color.surfacePage,
  },
  fade: { marginHorizontal: -space[5], pointerEvents: 'none' },
  day: { paddingBottom: space[2], color: color.textSecondary },
  later: { paddingTop: space[3] },
});
