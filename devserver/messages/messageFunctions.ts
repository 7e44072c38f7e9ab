import { z } from 'zod';
import { isFutureDeliveryTime } from '@/domain/messages/deliveryTime';
import {
  alertFieldsSchema,
  type DeliverySchedule,
  reportFieldsSchema,
} from '@/domain/messages/queueRequests';
import { requireCaller } from '../auth/caller';
import type { Backend } from '../backend';
import { type Answer, json, Refusal } from '../http/answers';
import { readJson } from '../http/apiRequest';
import type { Handler } from '../http/routes';
import { manilaDateKey } from '../manilaDates';
import type { WireRow } from '../store/wireRows';
import { classesOf } from '../sync/visibleRecords';
import { readDeliveries } from './deliveries';
import { type Addressee, addressOf, obstacleTo, queueMessages } from './queue';

const reportSchema = z
  .object({ action: z.literal('queue_period_reports') })
  .and(reportFieldsSchema);

export const generateReport: Handler = (request, backend) => {
  const { user } = requireCaller(request, backend);
  const { classIds, ...order } = readJson(request, reportSchema);
  requireTime(backend, order);
  const own = openClasses(backend, user.id);
  const classes = own.filter(({ id }) => classIds.includes(id));
  if (classes.length < new Set(classIds).size) throw new Refusal(403, 'forbidden');
  const addressees = classes.flatMap((row) => currentLearners(backend, row));
  return json(
    queueMessages(backend, addressees, { ...order, userId: user.id, template: 'quarterly_report' }),
  );
};

const dispatchSchema = z.union([
  z.object({ action: z.literal('retry'), queueId: z.guid() }),
  z.object({ action: z.literal('queue_at_risk_alerts') }).and(alertFieldsSchema),
]);

export const notifyDispatch: Handler = (request, backend) => {
  const { user } = requireCaller(request, backend);
  const order = readJson(request, dispatchSchema);
  if (order.action === 'retry') return retry(backend, user.id, order.queueId);
  requireTime(backend, order);

  const flags = backend.store.where(
    'at_risk_flags',
    (row) => order.flagIds.includes(row.id) && row.resolved_at === null && row.deleted_at === null,
  );
  const addressees = openClasses(backend, user.id).flatMap((row) =>
    currentLearners(backend, row).filter(({ studentId }) =>
      flags.some((flag) => flag.class_id === row.id && flag.student_id === studentId),
    ),
  );
  return json(
    queueMessages(backend, addressees, { ...order, userId: user.id, template: 'at_risk_alert' }),
  );
};

function requireTime(
  { clock }: Backend,
  { schedule, scheduledFor }: { schedule: DeliverySchedule; scheduledFor?: string },
): void {
  const isRight =
    schedule === 'custom'
      ? isFutureDeliveryTime(scheduledFor, clock.now())
      : scheduledFor === undefined;
  if (!isRight) throw new Refusal(400, 'bad_request', 'This is no time for a delivery.');
}

function openClasses({ store }: Backend, userId: string): WireRow<'classes'>[] {
  return classesOf(store, userId).filter((row) => !row.is_archived);
}

function currentLearners({ store, clock }: Backend, row: WireRow<'classes'>): Addressee[] {
  const today = manilaDateKey(clock.now());
  const enrolled = store.where(
    'enrollments',
    (enrolment) =>
      enrolment.class_id === row.id &&
      enrolment.deleted_at === null &&
      enrolment.dropped_at === null &&
      enrolment.enrolled_at <= today,
  );
  const learners = new Set(enrolled.map((enrolment) => enrolment.student_id));
  return [...learners]
    .filter((id) => store.find('students', id)?.deleted_at === null)
    .map((studentId) => ({ schoolId: row.school_id, studentId }));
}

function retry(backend: Backend, userId: string, queueId: string): Answer {
  const { store, clock } = backend;
  const row = readDeliveries(backend, userId).find(({ id }) => id === queueId);
  const contact = row && store.find('parent_contacts', row.contact_id);
  const isEligible =
    contact && contact.deleted_at === null && obstacleTo(contact, row.channel) === null;
  const mayRetry =
    row?.status === 'failed' && row.attempts < row.max_attempts && !row.provider_message_id;
  if (!mayRetry || !isEligible) return json({ error: 'This message cannot be retried.' }, 409);
  // The number may have been corrected since.
  const recipient = addressOf(contact, row.channel) ?? row.recipient;
  const due = { status: 'pending', scheduled_for: clock.iso() } as const;
  store.put('notification_queue', { ...row, ...due, recipient });
  return json({ queued: 1 });
}
