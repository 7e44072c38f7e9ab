import { FunctionsHttpError, type SupabaseClient } from '@supabase/supabase-js';
import type { ChangeSet, SyncRow, TableChange } from '@/domain/sync/changeSet';
import { SYNCED_TABLES } from '../store/wireRows';

type Snapshot = { capabilities: Record<string, number>; changes: ChangeSet };

export async function pull(client: SupabaseClient): Promise<Snapshot> {
  const body = { lastPulledAt: null, schemaVersion: 14, migration: null, protocolVersion: 2 };
  const { data, error } = await client.functions.invoke('sync-pull', { body });
  if (error) throw error;
  return data;
}

const JUST_NOW = Number.MAX_SAFE_INTEGER;

/**
 * Uploads changes and gives "applied", or the status and code of the refusal. Unless told otherwise, the
 * server takes it that the last download was just before.
 */
export async function push(
  client: SupabaseClient,
  changed: Record<string, Partial<TableChange>>,
  { protocolVersion = 2, lastPulledAt = JUST_NOW } = {},
): Promise<string> {
  const changes: ChangeSet = {};
  for (const table of new Set([...SYNCED_TABLES, ...Object.keys(changed)])) {
    changes[table] = { created: [], updated: [], deleted: [], ...changed[table] };
  }
  const body = { changes, lastPulledAt, protocolVersion };
  const { data, error } = await client.functions.invoke('sync-push', { body });
  if (error instanceof FunctionsHttpError) {
    const answer = await error.context.json();
    return `${error.context.status} ${answer.error.code}`;
  }
  if (error) throw error;
  return data.applied && data.protocolVersion === protocolVersion ? 'applied' : 'unclear';
}

/** A downloaded row as a phone sends it back. */
export function sendable(row: SyncRow, changes: object = {}): SyncRow {
  const { created_at, updated_at, deleted_at, risk_evaluated_at, avatar_config, ...columns } = row;
  return { ...columns, ...changes };
}
