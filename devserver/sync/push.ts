import { z } from 'zod';
import type { ChangeSet, SyncRow } from '@/domain/sync/changeSet';
import { requireCaller } from '../auth/caller';
import type { Backend } from '../backend';
import { json, Refusal } from '../http/answers';
import { readJson } from '../http/apiRequest';
import type { Handler } from '../http/routes';
import { SYNCED_TABLES } from '../store/wireRows';
import { requireCapabilities } from './capabilities';
import { requireFittingRow } from './classRules';
import { requireKnownRows } from './knownRows';
import { APPLY_ORDER, isPushable, PUSH_SCHEMAS, type PushableTable } from './recordSchemas';
import { requireParents } from './references';
import { requireUniqueRows } from './uniqueness';
import { WriteAccess } from './writeAccess';

const rowSchema = z.looseObject({ id: z.guid() });

const requestSchema = z.object({
  changes: z.record(
    z.string(),
    z.object({
      created: z.array(rowSchema),
      updated: z.array(rowSchema),
      deleted: z.array(z.guid()),
    }),
  ),
  lastPulledAt: z.int().nullable(),
  protocolVersion: z.union([z.literal(2), z.literal(3)]),
});

export const push: Handler = (request, backend) => {
  const { user } = requireCaller(request, backend);
  const { changes, lastPulledAt, protocolVersion } = readJson(request, requestSchema);
  requireWritableTables(changes);
  requireKnownRows(backend.store, changes, lastPulledAt ?? 0);
  requireCapabilities(backend.switches, changes, protocolVersion);
  requireAcceptedRows(backend, changes);
  backend.store.write(() => applyChanges(backend, user.id, changes));
  return json({ protocolVersion, applied: true });
};

function requireWritableTables(changes: ChangeSet): void {
  for (const [table, { created, updated, deleted }] of Object.entries(changes)) {
    if (!SYNCED_TABLES.some((name) => name === table)) {
      throw new Refusal(400, 'unknown_table', `There is no table ${table}.`);
    }
    if (!isPushable(table) && created.length + updated.length + deleted.length > 0) {
      throw new Refusal(403, 'read_only_table', `The table ${table} is read-only.`);
    }
  }
}

/** Refuses what a test wants to see refused. */
function requireAcceptedRows({ refusedRows }: Backend, changes: ChangeSet): void {
  if (refusedRows.size === 0) return;
  for (const { created, updated, deleted } of Object.values(changes)) {
    for (const id of [...created, ...updated].map((row) => row.id).concat(deleted)) {
      const code = refusedRows.get(id);
      if (code) throw new Refusal(code === 'forbidden' ? 403 : 422, code);
    }
  }
}

function applyChanges(backend: Backend, userId: string, changes: ChangeSet): void {
  const access = new WriteAccess(backend.store, userId);
  const written = new Map<PushableTable, Set<string>>();
  for (const table of APPLY_ORDER) {
    const rows = [...(changes[table]?.created ?? []), ...(changes[table]?.updated ?? [])];
    for (const row of rows) saveRow(backend, access, table, row);
    written.set(table, new Set(rows.map(({ id }) => id)));
  }
  for (const table of APPLY_ORDER.toReversed()) {
    for (const id of changes[table]?.deleted ?? []) deleteRow(backend, access, table, id);
  }
  requireUniqueRows(backend.store, written);
}

function saveRow(
  { store, clock }: Backend,
  access: WriteAccess,
  table: PushableTable,
  sent: SyncRow,
): void {
  const stored = store.find(table, sent.id);
  // What is deleted stays deleted, whatever a phone that didn't know it sends.
  if (stored && stored.deleted_at !== null) return;
  const parsed = PUSH_SCHEMAS[table].safeParse(sent);
  if (!parsed.success) {
    const isAvatar = parsed.error.issues.some(({ path }) => path[0] === 'avatar_config');
    const problem = `Row ${sent.id} of ${table}: ${z.prettifyError(parsed.error)}`;
    throw new Refusal(422, isAvatar ? 'invalid_avatar' : 'invalid_record', problem);
  }
  if (stored) access.require(table, stored);
  requireParents(store, table, parsed.data);
  access.require(table, parsed.data);
  requireFittingRow(store, table, parsed.data);

  const now = clock.iso();
  const row = {
    ...(stored ?? { ...LEFT_OUT[table], created_at: now, deleted_at: null }),
    ...parsed.data,
    updated_at: now,
  };
  store.put(table, row as never);
}

/** The columns that a phone may leave out of a new row. */
const LEFT_OUT: Partial<Record<PushableTable, object>> = {
  classes: {
    grading_system: 'quarters',
    grading_profile: null,
    grade_scale: null,
    risk_evaluated_at: null,
  },
  students: { avatar_config: null },
  grade_items: { assessment_part: null, assessment_domain: null },
};

function deleteRow(
  { store, clock }: Backend,
  access: WriteAccess,
  table: PushableTable,
  id: string,
): void {
  const stored = store.find(table, id);
  if (!stored || stored.deleted_at !== null) return;
  access.require(table, stored);
  const now = clock.iso();
  store.put(table, { ...stored, deleted_at: now, updated_at: now } as never);
}
