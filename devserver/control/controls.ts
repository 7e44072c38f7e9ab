import { z } from 'zod';
import { createAccount, findUser } from '../auth/accounts';
import { makeGoogleToken } from '../auth/googleAccounts';
import { lastMails } from '../auth/mail';
import { hashPassword } from '../auth/passwords';
import { endSessions } from '../auth/sessions';
import { ALL_ON, type Backend } from '../backend';
import { addNotice } from '../messages/accountNotices';
import { checkRisks } from '../risk/riskCheck';
import { SEEDS, seedRecords } from '../seeds/seed';
import type { User } from '../store/serverTables';
import type { Store } from '../store/store';
import { resolveJoinRequest } from './joinRequests';
import { setMemberships } from './memberships';

const moment = z.union([z.number(), z.iso.datetime({ offset: true })]);
const account = { email: z.string() };

type Control<Schema extends z.ZodType, Result> = {
  input: Schema;
  run: (backend: Backend, input: z.output<Schema>) => Result;
};

function control<Schema extends z.ZodType, Result>(
  input: Schema,
  run: Control<Schema, Result>['run'],
): Control<Schema, Result> {
  return { input, run };
}

/** What tests can do to the server, in the same program or with a POST to "/dev/<name>". */
export const CONTROLS = {
  /** Replaces all records and forgets everything that was set here. */
  reset: control(z.object({ seed: z.enum(SEEDS) }), (backend, { seed }) => {
    seedRecords(backend, seed);
    Object.assign(backend.switches, ALL_ON);
    backend.plannedAnswers.clear();
    backend.refusedRows.clear();
    backend.requests.clear();
  }),

  /** The server's time goes on from there or stays there; null goes back to the real one. */
  setClock: control(
    z.object({ now: moment.nullable(), isStopped: z.boolean().default(false) }),
    ({ clock }, { now, isStopped }) => clock.set(now === null ? null : new Date(now), isStopped),
  ),

  /** A teacher who has finished signing up, unless the metadata says otherwise. */
  addAccount: control(
    z.object({
      ...account,
      password: z.string().optional(),
      metadata: z.record(z.string(), z.unknown()).default({}),
    }),
    (backend, { email, password, metadata }) => {
      const { id } = createAccount(backend, {
        email,
        passwordHash: password && hashPassword(password),
        metadata: { elom_onboarded: true, has_password: Boolean(password), ...metadata },
      });
      return { id };
    },
  ),

  answerNext: control(
    z.object({
      call: z.string(),
      status: z.int().optional(),
      code: z.string().optional(),
      message: z.string().optional(),
      body: z.unknown().optional(),
      retryAfter: z.union([z.string(), z.number()]).optional(),
      delayMs: z.number().optional(),
      drop: z.boolean().optional(),
      times: z.int().optional(),
    }),
    ({ plannedAnswers }, plan) => plannedAnswers.add(plan),
  ),

  switch: control(
    z.object({
      termGrading: z.boolean().optional(),
      studentAvatars: z.boolean().optional(),
      mailPause: z.boolean().optional(),
      online: z.boolean().optional(),
    }),
    ({ switches }, changes) => Object.assign(switches, changes),
  ),

  refuseRows: control(
    z.object({ ids: z.array(z.string()), code: z.string().default('invalid_record') }),
    ({ refusedRows }, { ids, code }) => {
      for (const id of ids) refusedRows.set(id, code);
    },
  ),

  acceptAllRows: control(z.object({}), ({ refusedRows }) => refusedRows.clear()),

  /** The last requests, oldest first, of paths that begin like the given one. */
  requests: control(z.object({ path: z.string().default('') }), ({ requests }, { path }) =>
    requests.read(path),
  ),

  /** The mails that were sent, newest first. */
  mails: control(z.object({}), (backend) => lastMails(backend)),

  /** What Google would give the phone for this account. */
  googleToken: control(
    z.object({ email: z.string(), name: z.string(), picture: z.string().optional() }),
    makeGoogleToken,
  ),

  endSessions: control(z.object(account), (backend, { email }) =>
    endSessions(backend, userOf(backend, email).id, () => true),
  ),

  /** Settles the latest open request of a teacher. */
  resolveJoinRequest: control(
    z.object({ ...account, approve: z.boolean() }),
    (backend, { email, approve }) =>
      resolveJoinRequest(backend, userOf(backend, email).id, approve),
  ),

  /** What the teacher's schools do with their memberships. */
  setMemberships: control(
    z.object({ ...account, isActive: z.boolean() }),
    (backend, { email, isActive }) => setMemberships(backend, userOf(backend, email).id, isActive),
  ),

  archiveClass: control(
    z.object({ id: z.string(), isArchived: z.boolean().default(true) }),
    ({ store, clock }, { id, isArchived }) => {
      requireRow(store, 'classes', id);
      store.update('classes', id, { is_archived: isArchived, updated_at: clock.iso() });
    },
  ),

  setDelivery: control(
    z.object({
      id: z.string(),
      status: z.enum(['pending', 'sending', 'sent', 'failed', 'cancelled']).optional(),
      attempts: z.int().optional(),
      scheduled_for: z.string().optional(),
      sent_at: z.string().nullable().optional(),
      last_error: z.string().nullable().optional(),
      provider_message_id: z.string().nullable().optional(),
    }),
    ({ store, clock }, { id, ...values }) => {
      requireRow(store, 'notification_queue', id);
      // A message that was due long ago would have arrived before anybody reads its new status.
      const isUnderway = values.status === 'pending' || values.status === 'sending';
      const due = isUnderway ? { scheduled_for: clock.iso() } : {};
      store.update('notification_queue', id, { ...due, ...values });
    },
  ),

  addNotice: control(
    z.object({
      ...account,
      kind: z.string(),
      details: z.record(z.string(), z.unknown()).default({}),
      title: z.string().optional(),
      body: z.string().optional(),
    }),
    (backend, { email, kind, details, ...wording }) =>
      addNotice(backend, userOf(backend, email).id, kind, details, wording),
  ),

  /** Runs the nightly check now. */
  checkRisks: control(z.object({}), checkRisks),
};

function userOf(backend: Backend, email: string): User {
  const user = findUser(backend, email);
  if (!user) throw new Error(`Nobody here has the address ${email}.`);
  return user;
}

function requireRow(store: Store, table: 'classes' | 'notification_queue', id: string): void {
  if (!store.find(table, id)) throw new Error(`There is no row ${id} in ${table}.`);
}

type Controls = typeof CONTROLS;

type ServerControl = {
  [Name in keyof Controls]: (
    input: z.input<Controls[Name]['input']>,
  ) => ReturnType<Controls[Name]['run']>;
};

export function controlOf(backend: Backend): ServerControl {
  return Object.fromEntries(
    Object.entries(CONTROLS).map(([name, { input, run }]) => [
      name,
      (given: unknown) => (run as Control<z.ZodType, unknown>['run'])(backend, input.parse(given)),
    ]),
  ) as ServerControl;
}
