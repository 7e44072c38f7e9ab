import { useLocalSearchParams, useRouter } from 'expo-router';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { Button } from '@/presentation/Button';
import { usePresentation } from '@/presentation/usePresentation';
import { EmptyState } from '@/screenkit/emptyStates/EmptyState';
import { HeaderButton } from '@/screenkit/headers/HeaderButton';
import { ScreenHeader } from '@/screenkit/headers/ScreenHeader';
import { Screen } from '@/screenkit/page/Screen';
import { useBackOr } from '@/screenkit/page/useBackOr';
import { SkeletonList } from '@/screenkit/skeletons/SkeletonList';
import { DeleteQuestion } from './inbox/DeleteQuestion';
import { InboxEntrySheet } from './inbox/InboxEntrySheet';
import { useInboxActions } from './inbox/useInboxActions';
import type { AccountNoticeItem } from './notices/accountNoticeItems';
import { NoticeDetail } from './notices/NoticeDetail';
import { noticeTexts } from './notices/noticeTexts';
import { useAccountNotices } from './notices/useAccountNotices';

/** One notice of the account. To open it is to have read it. */
export function NoticeScreen() {
  const { noticeId } = useLocalSearchParams<{ noticeId: string }>();
  const { notices, loading } = useAccountNotices();
  const notice = notices.find(({ id }) => id === noticeId);
  return notice ? <Notice notice={notice} /> : <NoNotice loading={loading} />;
}

function Notice({ notice }: { notice: AccountNoticeItem }) {
  const presentation = usePresentation();
  const { text } = presentation;
  const router = useRouter();
  const back = useBackOr('/notifications');
  const { markRead, markUnread, remove } = useInboxActions('notification');
  const [isSheetOpen, setSheetOpen] = useState(false);
  const [isAsking, setAsking] = useState(false);
  /** The notice to ask about once the sheet is gone. */
  const toDelete = useRef<string | null>(null);
  const { id, unread, action } = notice;

  const read = useEffectEvent(() => {
    if (unread) markRead(id);
  });
  // Once for each notice: the teacher may mark it unread again.
  // biome-ignore lint/correctness/useExhaustiveDependencies: the id says when
  useEffect(() => read(), [id]);

  return (
    <Screen
      navClearance={false}
      header={
        <ScreenHeader
          title={text('Notification')}
          largeTitle={false}
          onBack={back}
          trailing={
            <HeaderButton
              icon="more"
              label="More Actions"
              expanded={isSheetOpen}
              onPress={() => setSheetOpen(true)}
            />
          }
        />
      }
      footer={
        action && (
          <Button label={action.label} variant="ink" onPress={() => router.push(action.href)} />
        )
      }
    >
      <NoticeDetail notice={notice} />
      <InboxEntrySheet
        entry={{ id, unread, title: noticeTexts(notice, presentation).title }}
        visible={isSheetOpen}
        onDismiss={() => setSheetOpen(false)}
        onClosed={() => {
          if (toDelete.current === id) setAsking(true);
          toDelete.current = null;
        }}
        onToggleRead={(entry) => (entry.unread ? markRead(entry.id) : markUnread(entry.id))}
        onDelete={(entry) => {
          toDelete.current = entry.id;
        }}
      />
      <DeleteQuestion
        visible={isAsking}
        onCancel={() => setAsking(false)}
        onConfirm={() => {
          setAsking(false);
          remove(id);
          back();
        }}
      />
    </Screen>
  );
}

function NoNotice({ loading }: { loading: boolean }) {
  const { text } = usePresentation();
  const router = useRouter();
  const back = useBackOr('/notifications');
  return (
    <Screen
      navClearance={false}
      header={<ScreenHeader title={text('Notification')} largeTitle={false} onBack={back} />}
    >
      {loading ? (
        <SkeletonList variant="activity" count={2} label="Loading notifications" />
      ) : (
        <EmptyState
          placement="screen"
          illustration="activities"
          title="This notification is not on this phone"
          body="It may have been deleted here, or a sync has not brought it yet."
          actionLabel="Open Notifications"
          onAction={() => router.replace('/notifications')}
        />
      )}
    </Screen>
  );
}
