import { bytesInPieces } from '@/platform/bytesInPieces';
import { UnreadableDocumentError } from '@/platform/database/errors';
import type { Pulled, PullRequest } from '@/platform/database/types';
import { ageDrafts } from '@/records/drafts/followSync';
import { flushStudentAvatarDrafts } from '../avatars/studentAvatarDrafts';
import { PULL_FUNCTION, type UnreadSnapshot } from '../unreadSnapshot';
import { callSyncFunction } from './callSyncFunction';
import { checkForm, checkNewerTables, checkRows, readEnvelope } from './checkSnapshot';
import {
  CLASS_HAS_TERMS,
  hasLocalGradingMetadata,
  ITEM_HAS_TERMS,
  requireStudentAvatarSupport,
  termGradingError,
} from './localCapabilities';
import { SNAPSHOT_COLUMNS } from './snapshotColumns';
import { networkError } from './syncRequestError';
import type { SyncRun } from './syncRun';

const PIECE_BYTES = 512 * 1024;

async function* arriving(run: SyncRun, answer: Response): AsyncGenerator<Uint8Array> {
  let isEmpty = true;
  try {
    for await (const piece of bytesInPieces(answer, PIECE_BYTES)) {
      run.extendPhase();
      isEmpty = false;
      yield piece;
    }
  } catch {
    throw networkError();
  }
  // An empty answer counts as one without members.
  if (isEmpty) yield new TextEncoder().encode('{}');
}

/** Takes the answer into the database. One that breaks off, or isn't the server's, counts as none. */
async function loadAnswer(
  run: SyncRun,
  { unread }: UnreadSnapshot,
  { download }: PullRequest,
): Promise<void> {
  try {
    await download.load(arriving(run, unread));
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

/** Tells the unsaved marks and scores what the server has deleted, and what the clocks say. */
async function followDrafts({ download }: PullRequest, clocksMs: readonly number[]): Promise<void> {
  const deleted = await download.sql<{ id: string }>(
    "SELECT id FROM incoming_deleted WHERE table_name IN ('classes', 'grade_items')",
  );
  ageDrafts(clocksMs, new Set(deleted.map(({ id }) => id)));
}

/** Downloads and checks everything that the account may see. */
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
  await loadAnswer(run, answer as UnreadSnapshot, request);
  // Many years of records keep a slow phone busy for longer than a phase may last.
  run.extendPhase();
  await run.requireOwner();

  const envelope = await readEnvelope(download);
  await checkNewerTables(download, envelope);
  const unpacked = await download.unpack(SNAPSHOT_COLUMNS);
  await checkForm(download, envelope, unpacked);
  const { timestamp, termGrading, studentAvatars } = envelope;

  run.studentAvatars = studentAvatars;
  if (studentAvatars) await flushStudentAvatarDrafts(run.ownerId);
  await requireStudentAvatarSupport(studentAvatars);
  run.termGrading = termGrading;
  const needsTermGrading = async () =>
    (await snapshotNeedsTermGrading(request)) || (await hasLocalGradingMetadata());
  if (!termGrading && (await needsTermGrading())) throw termGradingError();

  run.downloaded = unpacked.reduce((sum, { rows }) => sum + rows, 0);
  await checkRows(download, unpacked);
  await followDrafts(request, [timestamp, run.clock.now()]);
  await run.requireOwner();
  run.report('applying');
  return { timestamp, changes: 'download' };
}
