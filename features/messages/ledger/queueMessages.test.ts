import type { Session } from '@supabase/supabase-js';
import { backendClient } from '@/backend/client';
import { useSessionStore } from '@/backend/session/sessionStore';
import { loseAnswerOf } from '@/backend/testing/network';
import { type DevServer, startDevServer } from '@/devserver/startDevServer';
import { pull } from '@/devserver/testing/syncCalls';
import { makeTeacherClient } from '@/devserver/testing/testClient';
import type { ReportRequest } from '@/domain/messages/queueRequests';
import { database } from '@/records/database';
import { readDeliveryLedger, readDeliveryRecord } from './deliveryRecords';
import { queueAtRiskAlerts, queuePeriodReports, retryDelivery } from './queueMessages';
import { answerInTime, UnclearOutcome } from './unclearOutcome';

jest.mock('@/backend/client', () => ({ backendClient: jest.fn() }));

const NOW = Date.parse('2026-09-15T06:45:00+08:00');
const REPORTS = 'POST /functions/v1/generate-report';
const DISPATCH = 'POST /functions/v1/notify-dispatch';
const UNCLEAR =
  'The server returned an incomplete queue result. Refresh delivery status before retrying.';

let server: DevServer;
let schoolId = '';
let classIds: string[] = [];

const report = (changes: Partial<ReportRequest> = {}): ReportRequest => ({
  classIds,
  period: { kind: 'quarter', value: 1 },
  include: { attendance: true, grades: true },
  channels: ['email', 'sms'],
  schedule: 'now',
  ...changes,
});
const alert = {
  flagIds: [crypto.randomUUID()],
  channels: ['sms' as const],
  schedule: 'now' as const,
};

beforeAll(async () => {
  server = await startDevServer({ port: 0, dataDir: null, seed: 'demo', now: NOW });
  const client = await makeTeacherClient(server.url);
  jest.mocked(backendClient).mockReturnValue(client);
  const { data } = await client.auth.getSession();
  useSessionStore.setState({ session: data.session as Session });

  const teacherId = data.session?.user.id;
  const { changes } = await pull(client);
  const own =
    changes.classes?.created.filter(
      (row) => row.access_mode === 'teacher_managed' && !row.is_archived,
    ) ?? [];
  schoolId = String(own[0]?.school_id);
  classIds = own.filter((row) => row.school_id === schoolId).map(({ id }) => String(id));
  await database.write((block) =>
    block
      .collection('classes')
      .createAll([
        ...classIds.map((id) => ({ id, teacherId, schoolId, accessMode: 'teacher_managed' })),
      ]),
  );
});
afterAll(() => server.stop());

test('queues reports and reads them back page by page, newest first', async () => {
  let queued = 0;
  while (queued < 210) {
    queued += (await queuePeriodReports(report())).queued;
  }
  const all = await readDeliveryLedger(schoolId, 1000);
  expect(all.length).toBeGreaterThanOrEqual(queued);
  expect(await readDeliveryLedger(schoolId)).toEqual(all.slice(0, 100));
  expect(await readDeliveryLedger(schoolId, 150)).toEqual(all.slice(0, 150));
  expect(await readDeliveryLedger(schoolId, 0)).toEqual([]);
  const times = all.map(({ createdAt }) => createdAt);
  expect(times).toEqual([...times].sort().reverse());

  expect(await readDeliveryRecord(schoolId, all[120]?.id ?? '')).toEqual(all[120]);
  expect(await readDeliveryRecord(crypto.randomUUID(), all[120]?.id ?? '')).toBeNull();
});

test('a read that the server refuses says so', async () => {
  const call = 'GET /rest/v1/notification_queue';
  server.control.answerNext({ call, status: 500 });
  await expect(readDeliveryLedger(schoolId)).rejects.toThrow(
    'The delivery ledger could not be loaded. Check your connection and try again.',
  );
  server.control.answerNext({ call, status: 500 });
  await expect(readDeliveryRecord(schoolId, 'x')).rejects.toThrow(
    'This delivery could not be opened. Check your connection and try again.',
  );
});

test.each([
  [{ classIds: [] }, 'Review the report selections before queueing.'],
  [
    { schedule: 'custom', scheduledFor: '2020-01-01T00:00:00Z' },
    'Choose a future delivery date and time.',
  ],
  [{ period: { kind: 'term', value: 2 } }, 'Choose classes that use the selected grading period.'],
  [
    { classIds: [crypto.randomUUID()] },
    'This class is no longer available to your account. Refresh school access in Sync.',
  ],
] as const)('sends nothing for a report that makes no sense: %j', async (changes, refusal) => {
  const sent = () => server.control.requests({ path: '/functions/v1/' }).length;
  const before = sent();
  await expect(queuePeriodReports(report(changes as Partial<ReportRequest>))).rejects.toThrow(
    refusal,
  );
  expect(sent()).toBe(before);
});

const countDeliveries = async () => (await readDeliveryLedger(schoolId, 5000)).length;

test('a refusal says so, and an answer that makes no sense says that nobody knows', async () => {
  const refused = 'could not be queued. Try again when the service is available.';
  server.control.answerNext({ call: REPORTS, status: 429 });
  await expect(queuePeriodReports(report())).rejects.toThrow(`Reports ${refused}`);
  server.control.answerNext({ call: DISPATCH, status: 403 });
  await expect(queueAtRiskAlerts(alert)).rejects.toThrow(`Alerts ${refused}`);
  server.control.answerNext({ call: REPORTS, body: { queued: 2.5 } });
  await expect(queuePeriodReports(report())).rejects.toThrow(UNCLEAR);
});

test.each([
  ['the line is cut', undefined],
  ['a gateway gives up waiting', 504],
  ['the function ends before its answer', 546],
  ['the request takes too long', 408],
])('messages may be queued when %s, so it is no refusal', async (_case, gatewayStatus) => {
  const before = await countDeliveries();
  const [newest] = await readDeliveryLedger(schoolId, 1);
  const id = newest?.id ?? '';
  server.control.setDelivery({ id, status: 'failed', attempts: 1 });
  const network = loseAnswerOf('/functions/v1/', gatewayStatus);
  try {
    await expect(queuePeriodReports(report())).rejects.toThrow(UnclearOutcome);
    await expect(queueAtRiskAlerts(alert)).rejects.toThrow(UnclearOutcome);
    await expect(retryDelivery(id)).rejects.toThrow(UnclearOutcome);
  } finally {
    network.restore();
  }
  expect(await countDeliveries()).toBeGreaterThan(before);
  expect(await readDeliveryRecord(schoolId, id)).toMatchObject({ status: 'pending' });
});

test('retries a failed message, unless the server refuses', async () => {
  const [newest] = await readDeliveryLedger(schoolId, 1);
  const id = newest?.id ?? '';
  await expect(retryDelivery(id)).rejects.toThrow('The delivery could not be retried.');
  server.control.setDelivery({ id, status: 'failed', attempts: 1 });
  await retryDelivery(id);
  expect(await readDeliveryRecord(schoolId, id)).toMatchObject({ status: 'pending' });
});

test('waits 45 seconds for an answer and then says that nobody knows', async () => {
  jest.useFakeTimers();
  try {
    const waiting = answerInTime(new Promise(() => {}));
    const outcome = expect(waiting).rejects.toThrow(UNCLEAR);
    await jest.advanceTimersByTimeAsync(45_000);
    await outcome;
    await expect(answerInTime(Promise.reject(new Error('No.')))).rejects.toThrow('No.');
    expect(await answerInTime(Promise.resolve(7))).toBe(7);
  } finally {
    jest.useRealTimers();
  }
});
