import { UnreadableDocumentError } from '@/platform/database/errors';
import type { Pulled, PullRequest } from '@/platform/database/types';
import { flushStudentAvatarDrafts } from '../avatars/studentAvatarDrafts';
import { PULL_FUNCTION, type UnreadSnapshot } from '../unreadSnapshot';
import { callSyncFunction } from './callSyncFunction';
import { checkForm, checkIds, checkRows, readEnvelope } from './checkSnapshot';
import {
  CLASS_HAS_TERMS,
  hasLocalGradingMetadata,
  ITEM_HAS_TERMS,
  requireStudentAvatarSupport,
  termGradingError,
} from './localCapabilities';
import { reconcileSnapshotAccess } from './reconcileSnapshotAccess';
import { SNAPSHOT_COLUMNS } from './snapshotColumns';
import { networkError } from './syncRequestError';
import type { SyncRun } from './syncRun';

const PIECE_BYTES = 1024 * 1024;

/** The answer in pieces: read as one text, a large one would freeze the page. */
function* piecesOf(bytes: Uint8Array): Generator<Uint8Array> {
  // An empty answer counts as one without members.
  if (bytes.length === 0) yield new TextEncoder().encode('{}');
  for (let start = 0; start < bytes.length; start += PIECE_BYTES) {
    yield bytes.subarray(start, start + PIECE_BYTES);
  }
}

/** Takes the answer into the database. One that breaks off, or isn't the server's, counts as none. */
async function loadAnswer({ unread }: UnreadSnapshot, { download }: PullRequest): Promise<void> {
  const buffer = await unread.arrayBuffer().catch(() => {
    throw networkError();
  });
  try {
    await download.load(piecesOf(new Uint8Array(buffer)));
  } catch (error) {
    if (error instanceof UnreadableDocumentError) throw networkError();
    throw error;
  }
}

async function snapshotNeedsTermGrading({ download }: PullRequest): Promise<boolean> {
  const rows = await download.sql(
    `SELECT 1 FROM incoming_classes WHERE ${CLASS_HAS_TERMS}
     UNION ALL SELECT 1 FROM incoming_grade_items WHERE ${ITEM_HAS_TERMS} LIMIT 1`,
  );
  return rows.length > 0;
}

/** Downloads everything that the account may see and holds the phone's unsent work against it. */
export async function pullChanges(run: SyncRun, request: PullRequest): Promise<Pulled> {
  const { lastPulledAt, schemaVersion, download } = request;
  await run.requireOwner();
  run.report('downloading');
  const answer = await callSyncFunction(run, PULL_FUNCTION, {
    lastPulledAt,
    schemaVersion,
    migration: null,
    protocolVersion: 2,
  });
  await loadAnswer(answer as UnreadSnapshot, request);
  await run.requireOwner();

  const { timestamp, termGrading, studentAvatars } = await readEnvelope(download);
  await checkForm(download);
  const unpacked = await download.unpack(SNAPSHOT_COLUMNS);
  await checkIds(download);

  run.studentAvatars = studentAvatars;
  if (studentAvatars) await flushStudentAvatarDrafts(run.ownerId);
  await requireStudentAvatarSupport(studentAvatars);
  run.termGrading = termGrading;
  const needsTermGrading = async () =>
    (await snapshotNeedsTermGrading(request)) || (await hasLocalGradingMetadata());
  if (!termGrading && (await needsTermGrading())) throw termGradingError();

  run.downloaded = unpacked.reduce((sum, { rows }) => sum + rows, 0);
  await checkRows(download, unpacked);
  await run.requireOwner();
  run.report('applying');
  await reconcileSnapshotAccess(run.ownerId, run.clock);
  return { timestamp, changes: 'download' };
}
