import { createClient } from '@supabase/supabase-js';
import { backendClient } from '@/backend/client';
import { readDeliveryLedger, readDeliveryRecord } from './deliveryRecords';

jest.mock('@/backend/client', () => ({ backendClient: jest.fn() }));

const call = jest.fn<Promise<Response>, [URL]>();
beforeEach(() => {
  call.mockReset();
  const options = { global: { fetch: call as unknown as typeof fetch } };
  jest.mocked(backendClient).mockReturnValue(createClient('http://school', 'key', options));
});

const row = (id: number, changes: object = {}) => ({
  id: `${id}`,
  student_id: null,
  channel: 'sms',
  recipient: '+639175550142',
  template: 'quarterly_report',
  status: 'pending',
  attempts: 0,
  max_attempts: 3,
  scheduled_for: '2026-09-15T06:45:00.123456+00:00',
  sent_at: null,
  last_error: null,
  provider_message_id: null,
  created_at: '2026-09-15T06:45:00+00:00',
  ...changes,
});
const rows = (from: number, size: number, changes?: object) =>
  Array.from({ length: size }, (_, index) => row(from + index, changes));
const answer = (...pages: object[][]) => {
  for (const page of pages) call.mockResolvedValueOnce(new Response(JSON.stringify(page)));
};
const ranges = () =>
  call.mock.calls.map(([address]) => {
    const { searchParams } = new URL(address);
    return [Number(searchParams.get('offset')), Number(searchParams.get('limit'))];
  });

test('a message that slips onto the next page is listed once, as it is by then', async () => {
  answer(rows(0, 100), rows(98, 10, { status: 'sent' }));
  const records = await readDeliveryLedger('school', 200);
  expect(records.map(({ id }) => id)).toEqual(rows(0, 108).map(({ id }) => id));
  expect(records.findIndex(({ status }) => status === 'sent')).toBe(98);
});

test.each([
  ['no recipient', { recipient: null }],
  ['a time that is none', { created_at: 'soon' }],
  ['an attempt too many', { attempts: 'four' }],
])('a row with %s is left out, and the next one takes its place', async (_case, odd) => {
  answer([row(0), row(1, odd), row(2)], [row(3)]);
  const records = await readDeliveryLedger('school', 3);
  expect(records.map(({ id }) => id)).toEqual(['0', '2', '3']);
  expect(ranges()).toEqual([
    [0, 3],
    [3, 1],
  ]);

  answer([row(1, odd)]);
  await expect(readDeliveryRecord('school', '1')).rejects.toThrow('could not be opened');
});

test('statuses and channels of a newer server are no reason to leave a message out', async () => {
  answer([row(0, { status: 'read', channel: 'chat' })]);
  expect(await readDeliveryLedger('school')).toMatchObject([{ status: 'read', channel: 'chat' }]);
});

test('a read without an answer ends after 20 seconds, and its request with it', async () => {
  jest.useFakeTimers();
  try {
    for (const [read, refusal] of [
      [() => readDeliveryLedger('school'), /^The delivery ledger could not be loaded/],
      [() => readDeliveryRecord('school', '1'), /^This delivery could not be opened/],
    ] as const) {
      call.mockReturnValueOnce(new Promise(() => {}));
      let isOver = false;
      const outcome = expect(read().finally(() => (isOver = true))).rejects.toThrow(refusal);
      await jest.advanceTimersByTimeAsync(19_999);
      expect(isOver).toBe(false);
      await jest.advanceTimersByTimeAsync(1);
      await outcome;
      const [, init] = call.mock.lastCall as unknown as [URL, RequestInit];
      expect(init.signal?.aborted).toBe(true);
    }
  } finally {
    jest.useRealTimers();
  }
});
