import { useSession } from '@/backend/session/sessionStore';
import { accessTokenSessionId } from '@/domain/messages/accessTokenSessionId';
import { database } from '@/records/database';
import { useActivityHiddenIds, useActivityReadIds } from '@/records/preferences/notificationStore';
import { useLiveQuery } from '@/records/queries/useLiveQuery';
import { accountNoticeItems, type NoticeRow } from './accountNoticeItems';

const NO_NOTICES: NoticeRow[] = [];

async function readNotices(profileId: string): Promise<NoticeRow[]> {
  const notices = await database
    .collection('account_notices')
    .where({ profileId, deletedAt: null })
    .sortedBy('createdAt', 'descending')
    .fetch();
  return notices.map(({ id, kind, title, body, details, createdAt }) => ({
    id,
    kind,
    title,
    body,
    details,
    createdAt,
  }));
}

type NoticeOptions = {
  /** When off, the caller says itself that the notices could not be read, or does without. */
  reportErrors?: boolean;
  /** Off while the account's records may not be open yet. */
  isReady?: boolean;
};

/** What the server has told the signed-in teacher about their account, newest first. */
export function useAccountNotices({ reportErrors = true, isReady = true }: NoticeOptions = {}) {
  const session = useSession();
  const readIds = useActivityReadIds();
  const hiddenIds = useActivityHiddenIds();
  const userId = session?.user?.id ?? null;
  const { loading, data, error } = useLiveQuery({
    name: 'account-notices',
    tables: ['account_notices'],
    key: isReady && userId ? `${userId}:account-notices` : null,
    read: () => readNotices(userId ?? ''),
    initial: NO_NOTICES,
    reportErrors,
  });
  const sessionId = accessTokenSessionId(session?.access_token);
  return { loading, error, notices: accountNoticeItems(data, sessionId, { readIds, hiddenIds }) };
}
