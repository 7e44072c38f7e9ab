import { z } from 'zod';
import { requireCaller } from '../auth/caller';
import { json, Refusal } from '../http/answers';
import { readJson } from '../http/apiRequest';
import type { Handler } from '../http/routes';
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
  const changes = Object.fromEntries(
    Object.entries(visibleRecords(backend.store, user.id)).map(([table, created]) => [
      table,
      { created, updated: [], deleted: [] },
    ]),
  );
  return json({
    protocolVersion: SYNC_PROTOCOL,
    experimentalStrategy: 'replacement',
    timestamp: Math.floor(backend.clock.now()),
    capabilities: { termGrading: 1, studentAvatars: 1 },
    changes,
  });
};
