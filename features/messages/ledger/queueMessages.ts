import { FunctionsHttpError, FunctionsRelayError } from '@supabase/supabase-js';
import type { z } from 'zod';
import { backendClient } from '@/backend/client';
import { isValidPeriod } from '@/domain/grading/gradingPeriods';
import { TIME_PASSED } from '@/domain/messages/deliveryTime';
import {
  type AlertRequest,
  alertRequestSchema,
  type QueueSummary,
  queueSummarySchema,
  type ReportPeriod,
  type ReportRequest,
  reportRequestSchema,
} from '@/domain/messages/queueRequests';
import { requireClassAccess } from '@/records/access/accessRules';
import { UnclearOutcome } from './unclearOutcome';
import { outdateLedgers } from './useDeliveryLedger';

// Every refusal is the sentence that the teacher reads. None of these calls has a time limit: who
// shows that it waits puts `answerInTime` around it.

type Answer = { data: unknown; error: unknown };

async function callQueue(name: string, body: object): Promise<Answer> {
  try {
    return await backendClient().functions.invoke(name, { body: { ...body } });
  } finally {
    outdateLedgers();
  }
}

/** A gateway may give up on a call with which the server goes on: such an answer refuses nothing. */
function isRefusal(error: unknown): boolean {
  const isAnswer = error instanceof FunctionsHttpError || error instanceof FunctionsRelayError;
  return isAnswer && error.context.status < 500 && error.context.status !== 408;
}

function queueSummary({ data, error }: Answer, refusal: string): QueueSummary {
  if (isRefusal(error)) throw new Error(refusal);
  const summary = queueSummarySchema.safeParse(data);
  if (error || !summary.success) throw new UnclearOutcome();
  return summary.data;
}

function checkedRequest<Request>(schema: z.ZodType<Request>, request: Request, invalid: string) {
  const checked = schema.safeParse(request);
  if (checked.success) return checked.data;
  const isAboutTime = checked.error.issues.some(({ path }) => path[0] === 'scheduledFor');
  throw new Error(isAboutTime ? TIME_PASSED : invalid);
}

async function requireClassesOfPeriod(classIds: readonly string[], { kind, value }: ReportPeriod) {
  const system = kind === 'term' ? 'terms' : 'quarters';
  for (const classId of classIds) {
    const { gradingSystem } = await requireClassAccess(classId, 'read');
    if (gradingSystem !== system || !isValidPeriod(system, value)) {
      throw new Error('Choose classes that use the selected grading period.');
    }
  }
}

/** Has the server write to the parents and guardians of whole classes. */
export async function queuePeriodReports(request: ReportRequest): Promise<QueueSummary> {
  const body = checkedRequest(
    reportRequestSchema,
    request,
    'Review the report selections before queueing.',
  );
  await requireClassesOfPeriod(body.classIds, body.period);
  const answer = await callQueue('generate-report', { action: 'queue_period_reports', ...body });
  return queueSummary(
    answer,
    'Reports could not be queued. Try again when the service is available.',
  );
}

/** Has the server write to the parents and guardians of learners at risk. */
export async function queueAtRiskAlerts(request: AlertRequest): Promise<QueueSummary> {
  const body = checkedRequest(
    alertRequestSchema,
    request,
    'Review the alert selections before queueing.',
  );
  const answer = await callQueue('notify-dispatch', { action: 'queue_at_risk_alerts', ...body });
  return queueSummary(
    answer,
    'Alerts could not be queued. Try again when the service is available.',
  );
}

/** Has the server try a failed message again. The server decides whether it may. */
export async function retryDelivery(queueId: string): Promise<void> {
  const { error } = await callQueue('notify-dispatch', { action: 'retry', queueId });
  if (isRefusal(error)) throw new Error('The delivery could not be retried.');
  if (error) throw new UnclearOutcome();
}
