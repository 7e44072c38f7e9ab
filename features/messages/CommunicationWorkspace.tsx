import { useLocalSearchParams, useRouter } from 'expo-router';
import { useState } from 'react';
import { usePresentation } from '@/presentation/usePresentation';
import { useActivityHiddenIds, useActivityReadIds } from '@/records/preferences/notificationStore';
import { useActiveWorkspaceState } from '@/records/workspaces/useWorkspaces';
import { NoWorkspace } from '@/screenkit/emptyStates/NoWorkspace';
import { HeaderButton } from '@/screenkit/headers/HeaderButton';
import { ScreenHeader } from '@/screenkit/headers/ScreenHeader';
import { Screen } from '@/screenkit/page/Screen';
import { useBackOr } from '@/screenkit/page/useBackOr';
import { PullRefresh } from '@/screenkit/refresh/PullRefresh';
import { useOneRefresh } from '@/screenkit/refresh/useOneRefresh';
import { usePullRefresh, usePullScroll } from '@/screenkit/refresh/usePullRefresh';
import type { DeliveryRecord } from './ledger/deliveryRecords';
import { useDeliveryLedger } from './ledger/useDeliveryLedger';
import { DeliveryTracking } from './tracking/DeliveryTracking';
import { MessageActions } from './tracking/MessageActions';
import { useRefreshErrorToast } from './tracking/useRefreshErrorToast';

/** What became of the messages to the parents and guardians of the active workspace. */
export function CommunicationWorkspace() {
  const { workspace, loading } = useActiveWorkspaceState();
  const back = useBackOr('/');
  return workspace ? (
    <Communications key={workspace.id} workspaceName={workspace.name} />
  ) : (
    <NoWorkspace
      title="Message Tracking"
      onBack={back}
      loading={loading}
      skeleton={{ variant: 'delivery', count: 3 }}
      body="Open the expanded menu from Home to choose a workspace for parent/guardian messages."
    />
  );
}

const PAGE = 100;

function Communications({ workspaceName }: { workspaceName: string }) {
  const { text, format } = usePresentation();
  const router = useRouter();
  const { deliveryId } = useLocalSearchParams<{ deliveryId?: string | string[] }>();
  const [limit, setLimit] = useState(PAGE);
  const ledger = useDeliveryLedger(limit);
  const { refreshing, refresh } = useOneRefresh(ledger.refresh);
  const pullScroll = usePullScroll();
  const pull = usePullRefresh({
    refreshing,
    onRefresh: refresh,
    scrollY: pullScroll.scrollY,
    label: 'Refreshing delivery history',
  });
  useRefreshErrorToast({
    error: ledger.error,
    title: 'Cannot verify delivery',
    scope: 'delivery-history',
    refreshing,
    loading: ledger.loading || ledger.refreshing,
    onRetry: refresh,
  });
  const unread = useUnreadCount(ledger.records);
  const requestedId = typeof deliveryId === 'string' && deliveryId !== '' ? deliveryId : null;

  function loadOlder() {
    // Fewer than asked for: the last read failed, and the same messages are asked for again.
    if (ledger.records.length < limit) void ledger.refresh();
    else setLimit(limit + PAGE);
  }
  return (
    <Screen
      scroll={false}
      listLargeTitle
      navClearance={false}
      headerRule={false}
      headerOverlay={pull.indicator}
      shown={ledger.records.length}
      header={
        <ScreenHeader
          title={text('Message Tracking')}
          subtitle={workspaceName}
          onBack={useBackOr('/')}
          trailing={
            <HeaderButton
              icon={unread > 0 ? 'notification-unread' : 'notification'}
              label={
                unread > 0 ? format('Message Updates, {0} unread', [unread]) : 'Message Updates'
              }
              onPress={() => router.push('/notifications?filter=deliveries')}
            />
          }
        />
      }
    >
      <PullRefresh control={pull}>
        <DeliveryTracking
          ledger={ledger}
          pullScroll={pullScroll}
          onLoadMore={loadOlder}
          requestedDeliveryId={requestedId}
          onTargetDismiss={() => {
            if (deliveryId !== undefined) router.setParams({ deliveryId: undefined });
          }}
        />
      </PullRefresh>
      <MessageActions />
    </Screen>
  );
}

/** The messages whose updates still wait in the inbox. */
function useUnreadCount(records: readonly DeliveryRecord[]): number {
  const readIds = useActivityReadIds();
  const hiddenIds = useActivityHiddenIds();
  const isNew = (id: string) => !readIds.has(id) && !hiddenIds.has(id);
  return records.filter(({ id }) => isNew(`message:${id}`)).length;
}
