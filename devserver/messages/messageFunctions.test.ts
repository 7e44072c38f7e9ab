import type { SupabaseClient } from '@supabase/supabase-js';
import type { ChangeSet, SyncRow } from '@/domain/sync/changeSet';
import { type DevServer, startDevServer } from '../startDevServer';
import { pull, push, sendable } from '../testing/syncCalls';
import { makeTeacherClient } from '../testing/testClient';

let server: DevServer;
let client: SupabaseClient;
let records: ChangeSet;

const NOW = Date.parse('2026-09-15T06:45:00+08:00');

beforeAll(async () => {
  server = await startDevServer({ port: 0, dataDir: null, seed: 'demo', now: NOW });
  records = (await pull(await makeTeacherClient(server.url))).changes;
});
beforeEach(async () => {
  server.control.setClock({ now: NOW });
  server.control.reset({ seed: 'demo' });
  client = await makeTeacherClient(server.url);
});
afterAll(() => server.stop());

const rowsOf = (table: string): SyncRow[] => records[table]?.created ?? [];
const [firstClass, secondClass] = [() => rowsOf('classes')[0], () => rowsOf('classes')[1]];

async function call(name: string, body: object) {
  const { data, error } = await client.functions.invoke(name, { body });
  return error ? { status: error.context.status, ...(await error.context.json()) } : data;
}

async function deliveriesOf(template: string) {
  const { data } = await client
    .from('notification_queue')
    .select('id,student_id,channel,recipient,template,status,attempts,scheduled_for,sent_at')
    .eq('school_id', firstClass()?.school_id)
    .eq('template', template)
    .order('created_at', { ascending: false })
    .order('id', { ascending: false })
    .range(0, 99);
  return data ?? [];
}

const reports = (classIds: unknown[], rest: object = {}) => ({
  action: 'queue_period_reports',
  classIds,
  period: { kind: 'quarter', value: 1 },
  include: { attendance: true, grades: true },
  channels: ['email', 'sms'],
  schedule: 'now',
  ...rest,
});

/** What the teacher's preview counts for one class: a line for each contact and channel. */
function expectedLines(cls: SyncRow | undefined) {
  const lines = { ready: 0, optedOut: 0, noConsent: 0, noContact: 0 };
  const roster = rowsOf('enrollments').filter((row) => row.class_id === cls?.id && !row.dropped_at);
  for (const { student_id } of roster) {
    const contacts = rowsOf('parent_contacts').filter((row) => row.student_id === student_id);
    if (contacts.length === 0) lines.noContact += 1;
    for (const contact of contacts) {
      for (const address of [contact.email, contact.mobile_number]) {
        if (contact.opted_out) lines.optedOut += 1;
        else if (!contact.consent_given_at) lines.noConsent += 1;
        else lines[address ? 'ready' : 'noContact'] += 1;
      }
    }
  }
  return lines;
}

test('queues a report for each guardian who may get one, once for learners of two classes', async () => {
  const lines = expectedLines(firstClass());
  expect(lines.ready).toBeGreaterThan(20);
  const one = await call('generate-report', reports([firstClass()?.id]));
  expect(one).toMatchObject({
    queued: lines.ready,
    skippedOptedOut: lines.optedOut,
    skippedNoConsent: lines.noConsent,
    skippedNoContact: lines.noContact,
  });
  // Both classes have the same learners.
  const both = await call('generate-report', reports([firstClass()?.id, secondClass()?.id]));
  expect(both).toMatchObject({ queued: lines.ready, skippedNoConsent: lines.noConsent * 2 });
});

test('an alert reaches the guardians of its learner and is sent after some seconds', async () => {
  const ownClasses = rowsOf('classes').filter((row) => row.access_mode === 'teacher_managed');
  const flag = rowsOf('at_risk_flags').find(({ student_id, class_id, resolved_at }) => {
    const reachable = rowsOf('parent_contacts').some(
      (row) => row.student_id === student_id && row.consent_given_at && row.mobile_number,
    );
    return reachable && !resolved_at && ownClasses.some(({ id }) => id === class_id);
  });
  const before = await deliveriesOf('at_risk_alert');
  const order = { action: 'queue_at_risk_alerts', channels: ['sms'], schedule: 'now' };
  const { queued } = await call('notify-dispatch', { ...order, flagIds: [flag?.id] });
  expect(queued).toBeGreaterThan(0);

  const newest = async () => (await deliveriesOf('at_risk_alert'))[0];
  expect(await deliveriesOf('at_risk_alert')).toHaveLength(before.length + queued);
  expect(await newest()).toMatchObject({ status: 'pending', student_id: flag?.student_id });
  server.control.setClock({ now: NOW + 5000 });
  expect(await newest()).toMatchObject({ status: 'sending', attempts: 1 });
  server.control.setClock({ now: NOW + 30000 });
  expect(await newest()).toMatchObject({ status: 'sent', sent_at: expect.any(String) });
});

test.each([
  [{ schedule: 'next_window' }, '2026-09-16T00:00:00.000Z'],
  [{ schedule: 'custom', scheduledFor: '2026-10-10T09:30:00+08:00' }, '2026-10-10T01:30:00.000Z'],
])('keeps a message until its time: %j', async (time, scheduled_for) => {
  await call('generate-report', reports([firstClass()?.id], time));
  const [newest] = await deliveriesOf('quarterly_report');
  expect(newest).toMatchObject({ status: 'pending', scheduled_for });
});

test('retries a failed message only while it may be tried again', async () => {
  await call('generate-report', reports([firstClass()?.id]));
  const [{ id } = { id: '' }] = await deliveriesOf('quarterly_report');
  const retry = () => call('notify-dispatch', { action: 'retry', queueId: id });
  expect(await retry()).toEqual({ status: 409, error: expect.any(String) });
  server.control.setDelivery({ id, status: 'failed', attempts: 2 });
  expect(await retry()).toEqual({ queued: 1 });
  server.control.setDelivery({ id, status: 'failed', attempts: 3 });
  expect(await retry()).toMatchObject({ status: 409 });
});

test('a retry goes to the address that its contact has by then', async () => {
  await call('generate-report', reports([firstClass()?.id], { channels: ['email'] }));
  const [{ id, recipient } = { id: '', recipient: '' }] = await deliveriesOf('quarterly_report');
  const contact = rowsOf('parent_contacts').find(({ email }) => email === recipient) ?? { id };
  const updated = [sendable(contact, { email: 'corrected@example.com' })];
  expect(await push(client, { parent_contacts: { updated } })).toBe('applied');
  server.control.setDelivery({ id, status: 'failed', attempts: 1 });
  await call('notify-dispatch', { action: 'retry', queueId: id });
  const retried = (await deliveriesOf('quarterly_report')).find((row) => row.id === id);
  expect(retried?.recipient).toBe('corrected@example.com');
});

test.each(['pending', 'sending', 'sent', 'failed', 'cancelled'] as const)(
  'a message of last week shows the status %s when a test sets it',
  async (status) => {
    await call('generate-report', reports([firstClass()?.id]));
    const [{ id } = { id: '' }] = await deliveriesOf('quarterly_report');
    server.control.setClock({ now: NOW + 7 * 24 * 60 * 60 * 1000 });
    client = await makeTeacherClient(server.url);
    server.control.setDelivery({ id, status });
    const { data } = await client.from('notification_queue').select('status').eq('id', id);
    expect(data).toEqual([{ status }]);
  },
);

test('refuses classes of others and orders that make no sense', async () => {
  const foreign = reports(['5b55d5d1-61cf-4c9c-9ad2-a1bf3bc14ee1']);
  expect(await call('generate-report', foreign)).toMatchObject({ status: 403 });
  const empty = reports([firstClass()?.id], { channels: [] });
  expect(await call('generate-report', empty)).toMatchObject({ status: 400 });
  const past = { schedule: 'custom', scheduledFor: '2026-09-15T06:00:00+08:00' };
  const late = reports([firstClass()?.id], past);
  expect(await call('generate-report', late)).toMatchObject({ status: 400 });
});
