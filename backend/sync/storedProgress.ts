/** When a run last finished "synced", in epoch milliseconds. */
export const LAST_SYNCED_KEY = 'elom_last_synced_at';

/** True once a snapshot has been taken in. */
export const SNAPSHOT_APPLIED_KEY = 'elom_snapshot_applied';
