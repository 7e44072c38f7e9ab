import type { Page } from '@playwright/test';
import { makeTeacherClient } from '@/devserver/testing/testClient';
import { expect, open, test } from './fixtures';
import { button } from './pressing';
import { classAddress, readServer } from './serverRecords';

const MESSAGES = 'GET /rest/v1/notification_queue';
const DISPATCH = 'POST /functions/v1/notify-dispatch';

type Delivery = { id: string; school_id: string; recipient: string };

/** The teacher's messages of one kind, newest first. */
async function deliveries(backendUrl: string, template: string): Promise<Delivery[]> {
  const client = await makeTeacherClient(backendUrl);
  const { data } = await client
    .from('notification_queue')
    .select('id,school_id,recipient')
    .eq('template', template)
    .order('created_at', { ascending: false });
  return (data ?? []) as Delivery[];
}

const card = (page: Page, name: RegExp) => page.getByRole('button', { name });

test('a failed alert is found in the inbox, sent again, and is seen to arrive', async ({
  teacherPage: page,
  backend,
}) => {
  const [alert] = await deliveries(backend.url, 'at_risk_alert');
  const { id = '', recipient = '' } = alert ?? {};
  const failure = { id, status: 'failed', attempts: 1, provider_message_id: null } as const;
  const last_error = 'The number is not in service.';
  backend.control.setDelivery({ ...failure, sent_at: null, last_error });
  const phone = recipient.slice(-4);

  await open(page, '/notifications?filter=deliveries');
  await page.getByRole('link', { name: new RegExp(`^Delivery failed.* ${phone} `) }).tap();
  const sheet = page.getByRole('dialog', { name: 'View Delivery' });
  await expect(sheet.getByText(last_error)).toBeInViewport();

  // The server refuses first. The question says so itself, and can be answered again.
  backend.control.answerNext({ call: DISPATCH, status: 409 });
  await button(page, 'Request Retry').tap();
  await page.waitForTimeout(500);
  await button(page, 'Queue Retry').tap();
  const question = page.getByRole('dialog', { name: /^Retry this/ });
  await expect(question.getByText('The delivery could not be retried.')).toBeVisible();
  await button(page, 'Queue Retry').tap();
  await expect(page.getByText(/^Retry queued\./)).toBeVisible();
  await expect(page.getByRole('dialog')).toHaveCount(0);

  // Nobody touches the page any more.
  const ofAlert = (status: string) =>
    card(page, new RegExp(`^At-Risk Alert.* ${phone}. ${status}`));
  await expect(ofAlert('(Queued|Sending)')).toBeVisible();
  await expect(ofAlert('Sent')).toBeVisible({ timeout: 60_000 });
});

test('a failed report is not sent again while a mark is still on the phone alone', async ({
  teacherPage: page,
  backend,
}) => {
  const [report] = await deliveries(backend.url, 'quarterly_report');
  const { id = '' } = report ?? {};
  backend.control.setDelivery({ id, status: 'failed', attempts: 1, provider_message_id: null });
  backend.control.answerNext({ call: 'POST /functions/v1/sync-push', status: 503, times: 99 });
  await open(page, `${await classAddress(backend.url, 'Mathematics')}/attendance`);
  await button(page, /^Mark .* Late$/).tap();
  await button(page, 'Save Attendance').tap();
  await page.waitForTimeout(500);
  await button(page, 'Save Anyway').tap();
  await expect(page.getByText('Saved on device').first()).toBeVisible();

  await open(page, `/messages?deliveryId=${id}`);
  await button(page, 'Request Retry').tap();
  await page.waitForTimeout(500);
  await button(page, 'Queue Retry').tap();
  const question = page.getByRole('dialog', { name: /^Retry this/ });
  await expect(question.getByText(/^Some records are still on this device only\./)).toBeVisible();
});

test('a retry without an answer locks nobody in', async ({ teacherPage: page, backend }) => {
  const [alert] = await deliveries(backend.url, 'at_risk_alert');
  const { id = '' } = alert ?? {};
  backend.control.setDelivery({ id, status: 'failed', attempts: 1, provider_message_id: null });
  await open(page, `/messages?deliveryId=${id}`);
  await button(page, 'Request Retry').tap();
  await page.waitForTimeout(500);
  backend.control.answerNext({ call: DISPATCH, delayMs: 80_000 });
  await button(page, 'Queue Retry').tap();
  await expect(button(page, 'Keep Reviewing')).toBeDisabled();
  const unclear = page.getByRole('dialog').getByText(/^The server returned an incomplete queue/);
  await expect(unclear).toBeVisible({ timeout: 60_000 });
  await button(page, 'Keep Reviewing').tap();
  await button(page, 'Close').tap();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  expect(new URL(page.url()).search).toBe('');
});

test('older messages come to the end, also after a failure, and each workspace has its own', async ({
  teacherPage: page,
  backend,
}) => {
  const client = await makeTeacherClient(backend.url);
  const [{ school_id = '' } = {}] = await deliveries(backend.url, 'quarterly_report');
  const classes = (await readServer(backend.url, 'classes')).filter(
    (row) => row.school_id === school_id && !row.is_archived,
  );
  const body = {
    ...{ action: 'queue_period_reports', classIds: classes.map(({ id }) => id) },
    ...{ period: { kind: 'quarter', value: 1 }, include: { attendance: true, grades: true } },
    ...{ channels: ['sms', 'email'], schedule: 'next_window' },
  };
  let count = 0;
  while (count <= 200) {
    await client.functions.invoke('generate-report', { body });
    count = (await deliveries(backend.url, 'quarterly_report')).length;
  }
  const reports = await deliveries(backend.url, 'quarterly_report');
  const oldest = reports.at(-1);

  // A link to one that the list doesn't hold yet.
  await open(page, `/messages?deliveryId=${oldest?.id}`);
  await expect(page.getByRole('dialog').getByText(oldest?.id ?? '')).toBeVisible();
  await button(page, 'Close').tap();

  await expect(page.getByText('100 messages', { exact: true })).toBeVisible();
  const older = button(page, 'Load Older Messages');
  const goToEnd = () =>
    expect(async () => {
      await page.mouse.wheel(0, 20_000);
      // The cards above it are drawn a few at a time, and move it.
      await page.waitForTimeout(1000);
      await expect(older).toBeInViewport({ timeout: 100 });
    }).toPass();
  await page.mouse.move(180, 500);
  await goToEnd();
  backend.control.answerNext({ call: MESSAGES, status: 500 });
  await older.tap();
  const failure = page.getByText('Cannot verify delivery');
  await expect(failure).toBeVisible();
  // The same messages are asked for again.
  await older.tap();
  await expect(failure).toBeHidden();
  await expect(older).not.toBeInViewport();
  await goToEnd();
  await older.tap();
  await expect(older).toHaveCount(0);

  const { data: all } = await client
    .from('notification_queue')
    .select('id')
    .eq('school_id', school_id);
  await expect(async () => {
    await page.mouse.wheel(0, -50_000);
    await expect(page.getByText(`${all?.length} messages`)).toBeVisible({ timeout: 500 });
  }).toPass();

  await open(page, '/classes');
  await button(page, 'Open Menu').tap();
  await button(page, /Switch Workspace$/).tap();
  await page.getByRole('radio', { name: /^San Roque/ }).tap();
  await expect(page).toHaveURL('/');
  await open(page, '/messages');
  await expect(page.getByText('No delivery records yet')).toBeVisible();
});

test('without a network the messages stay, unverified, and read themselves again with it', async ({
  teacherPage: page,
  network,
}) => {
  await open(page, '/messages');
  const cards = card(page, /^Academic Report\. /);
  await expect(cards.first()).toBeVisible();
  await network.cut();
  await expect(page.getByText('Cannot verify delivery')).toHaveCount(1);
  await expect(page.getByText('—', { exact: true })).toHaveCount(4);
  await expect(cards.first()).toBeVisible();
  await network.restore();
  await expect(page.getByText('Cannot verify delivery')).toHaveCount(0);
  await expect(page.getByText(/^\d+ messages$/)).toBeVisible();
});
