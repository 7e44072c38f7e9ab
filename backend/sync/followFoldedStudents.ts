import type { StoredRow } from '@/domain/sync/storedRow';
import type { LocalBlock } from '@/records/database';
import { followKeptLearners } from '@/records/drafts/followSync';
import { readHeldChanges, storeHeldChanges } from './heldChanges';
import { readQuarantine, storeQuarantine } from './quarantine';

/** Gives work that waits for a folded learner to the one who was kept. */
export async function followFoldedStudents(
  block: LocalBlock,
  keptStudents: ReadonlyMap<string, string>,
): Promise<void> {
  const follow = (raw: StoredRow): StoredRow => {
    const keptId = keptStudents.get(String(raw.student_id));
    return keptId ? { ...raw, student_id: keptId } : raw;
  };
  followKeptLearners(keptStudents);
  const quarantined = await readQuarantine(block);
  await storeQuarantine(
    block,
    quarantined.map((change) => ({ ...change, raw: follow(change.raw) })),
  );
  const held = await readHeldChanges(block);
  await storeHeldChanges(
    block,
    held.map((change) =>
      change.kind === 'upsert' ? { ...change, raw: follow(change.raw) } : change,
    ),
  );
}
