import { z } from 'zod';
import { requireCaller } from '../auth/caller';
import type { Backend } from '../backend';
import { JSON_TYPE, Refusal } from '../http/answers';
import { readJson } from '../http/apiRequest';
import type { Handler } from '../http/routes';
import { missingColumns, withoutColumns } from './capabilities';
import { visibleRecords } from './visibleRecords';

const SYNC_PROTOCOL = 2;

const requestSchema = z.object({
  lastPulledAt: z.int().nullable(),
  schemaVersion: z.int(),
  migration: z.null(),
  protocolVersion: z.int(),
});

/** Always answers with everything that the account may see. */
export const pull: Handler = (request, backend) => {
  const { user } = requireCaller(request, backend);
  const { protocolVersion } = readJson(request, requestSchema);
  if (protocolVersion !== SYNC_PROTOCOL) throw new Refusal(426, 'update_required');
  const { switches, clock } = backend;
  const head = {
    protocolVersion: SYNC_PROTOCOL,
    experimentalStrategy: 'replacement',
    timestamp: Math.floor(clock.now()),
    capabilities: {
      termGrading: Number(switches.termGrading),
      studentAvatars: Number(switches.studentAvatars),
    },
  };
  const body = [
    Buffer.from(`${JSON.stringify(head).slice(0, -1)},"changes":{`),
    ...changesText(backend, user.id),
    Buffer.from('}}'),
  ];
  return { status: 200, headers: { 'content-type': JSON_TYPE }, body };
};

function changesText({ store, switches, tableTexts }: Backend, userId: string): Buffer[] {
  const tables: [string, object[]][] = Object.entries(visibleRecords(store, userId));
  return tables.flatMap(([table, rows], index) => {
    const missing = missingColumns(switches, table);
    const sent = missing.length > 0 ? rows.map((row) => withoutColumns(row, missing)) : rows;
    return [
      Buffer.from(`${index > 0 ? ',' : ''}"${table}":{"created":`),
      tableTexts.textOf(`${userId} ${table}`, sent),
      Buffer.from(',"updated":[],"deleted":[]}'),
    ];
  });
}
