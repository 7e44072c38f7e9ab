import { z } from 'zod';
import { requireCaller } from '../auth/caller';
import { json, Refusal } from '../http/answers';
import { readJson } from '../http/apiRequest';
import type { Handler } from '../http/routes';
import { missingColumns, withoutColumns } from './capabilities';
import { visibleRecords } from './visibleRecords';

export const SYNC_PROTOCOL = 2;

const requestSchema = z.object({
  lastPulledAt: z.int().nullable(),
  schemaVersion: z.int(),
  migration: z.null(),
  protocolVersion: z.int(),
});

export const pull: Handler = (request, backend) => {
  const { user } = requireCaller(request, backend);
  const { protocolVersion } = readJson(request, requestSchema);
  if (protocolVersion !== SYNC_PROTOCOL) throw new Refusal(426, 'update_required');
  const { switches } = backend;
  const changes = Object.fromEntries(
    Object.entries(visibleRecords(backend.store, user.id)).map(([table, rows]) => {
      const missing = missingColumns(switches, table);
      const created =
        missing.length > 0 ? rows.map((row: object) => withoutColumns(row, missing)) : rows;
      return [table, { created, updated: [], deleted: [] }];
    }),
  );
  return json({
    protocolVersion: SYNC_PROTOCOL,
    experimentalStrategy: 'replacement',
    timestamp: Math.floor(backend.clock.now()),
    capabilities: {
      termGrading: Number(switches.termGrading),
      studentAvatars: Number(switches.studentAvatars),
    },
    changes,
  });
};
