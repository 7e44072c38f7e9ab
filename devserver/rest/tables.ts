import { z } from 'zod';
import { type Caller, callerOf } from '../auth/caller';
import type { Backend } from '../backend';
import { type Answer, json, NOTHING, Refusal } from '../http/answers';
import { type ApiRequest, readJson } from '../http/apiRequest';
import type { Handler } from '../http/routes';
import { readDeliveries } from '../messages/deliveries';
import type { JoinRequest } from '../store/serverTables';
import { visibleRecords } from '../sync/visibleRecords';
import { filterRows, runQuery, selectColumns, wantsOneRow } from './query';

type Reader = (backend: Backend, caller: Caller) => readonly object[];

/** The rows of each table that a signed-in account may read; signed out, there are none. */
const READERS: Record<string, Reader> = {
  profiles: ({ store }, { user }) => store.where('profiles', ({ id }) => id === user.id),
  schools: ({ store }, { user }) => visibleRecords(store, user.id).schools,
  school_memberships: ({ store }, { user }) =>
    store.where('school_memberships', (row) => row.profile_id === user.id),
  join_requests: ({ store }, { user }) =>
    store.where('join_requests', (row) => row.profile_id === user.id),
  notification_queue: (backend, { user }) => readDeliveries(backend, user.id),
};

export const readTable: Handler = (request, backend) => {
  const read = READERS[request.params.table ?? ''];
  if (!read) throw unknownTable(request);
  const caller = callerOf(request, backend);
  const rows = caller ? read(backend, caller) : [];
  return rowsAnswer(request, runQuery(rows as Record<string, unknown>[], request.query));
};

function rowsAnswer(request: ApiRequest, rows: readonly object[], status = 200): Answer {
  if (!wantsOneRow(request)) return json(rows, status);
  if (rows.length === 1) return json(rows[0], status);
  throw new Refusal(406, 'PGRST116', 'Cannot coerce the result to a single JSON object');
}

function unknownTable({ params }: ApiRequest): Refusal {
  return new Refusal(404, 'PGRST205', `Could not find the table ${params.table}`);
}

function requireTeacher(request: ApiRequest, backend: Backend): Caller {
  const caller = callerOf(request, backend);
  if (!caller) throw new Refusal(401, '42501', 'permission denied');
  return caller;
}

const joinRequestSchema = z.object({
  school_id: z.guid(),
  profile_id: z.guid(),
  message: z.string().max(300).nullish(),
});

export const addJoinRequest: Handler = (request, backend) => {
  const { user } = requireTeacher(request, backend);
  const asked = readJson(request, joinRequestSchema, new Refusal(400, '22P02', 'invalid input'));
  const { store, clock, newId } = backend;
  if (asked.profile_id !== user.id) {
    throw new Refusal(403, '42501', 'new row violates row-level security policy');
  }
  if (!store.find('schools', asked.school_id)) {
    throw new Refusal(409, '23503', 'insert violates foreign key constraint');
  }
  const isPending = (row: JoinRequest) =>
    row.profile_id === user.id && row.school_id === asked.school_id && row.status === 'pending';
  if (store.where('join_requests', isPending).length > 0) {
    throw new Refusal(409, '23505', 'duplicate key value violates unique constraint');
  }
  const row: JoinRequest = {
    id: newId(),
    ...asked,
    message: asked.message ?? null,
    status: 'pending',
    requested_at: clock.iso(),
    resolved_at: null,
  };
  store.put('join_requests', row);
  if (!request.headers.prefer?.includes('return=representation')) return { status: 201 };
  return rowsAnswer(request, selectColumns([row], request.query.get('select')), 201);
};

const NO_CHANGE = new Refusal(400, 'PGRST204', 'These columns cannot be changed');

const profileSchema = z.strictObject({
  full_name: z.string().max(120).optional(),
  avatar_url: z.string().nullable().optional(),
});

export const updateProfile: Handler = (request, backend) => {
  const { user } = requireTeacher(request, backend);
  const values = readJson(request, profileSchema, NO_CHANGE);
  const own = backend.store.where('profiles', ({ id }) => id === user.id);
  for (const row of filterRows(own, request.query))
    backend.store.update('profiles', row.id, values);
  return NOTHING;
};

const schoolSchema = z.strictObject({ name: z.string().trim().min(1).max(140) });

/** A teacher may rename their own workspace and no other school. */
export const updateSchool: Handler = (request, backend) => {
  const { user } = requireTeacher(request, backend);
  const values = readJson(request, schoolSchema, NO_CHANGE);
  const { store, clock } = backend;
  const personalId = store.find('profiles', user.id)?.personal_school_id;
  const own = store.where('schools', ({ id }) => id === personalId);
  for (const row of filterRows(own, request.query)) {
    store.update('schools', row.id, { ...values, updated_at: clock.iso() });
  }
  return NOTHING;
};
