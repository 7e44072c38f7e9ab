import { z } from 'zod';
import { isFutureDeliveryTime, TIME_PASSED } from '@/domain/messages/deliveryTime';
import { longest } from '../lengths';

const channelSchema = z.enum(['sms', 'email']);
const scheduleSchema = z.enum(['now', 'next_window', 'custom']);

export type DeliveryChannel = z.infer<typeof channelSchema>;
export type DeliverySchedule = z.infer<typeof scheduleSchema>;

const deliveryFields = {
  channels: z
    .array(channelSchema)
    .min(1)
    .check(longest(2))
    .refine((channels) => new Set(channels).size === channels.length),
  schedule: scheduleSchema,
  scheduledFor: z.iso.datetime({ offset: true }).optional(),
};

function checkDeliveryTime(
  { schedule, scheduledFor }: { schedule: DeliverySchedule; scheduledFor?: string },
  context: z.RefinementCtx,
): void {
  const report = (message: string) =>
    context.addIssue({ code: 'custom', path: ['scheduledFor'], message });

  if (schedule === 'custom' && !isFutureDeliveryTime(scheduledFor)) {
    report(TIME_PASSED);
  }
  if (schedule !== 'custom' && scheduledFor !== undefined) {
    report('A custom date requires the custom delivery schedule.');
  }
}

/** The fields of an alert request; the server judges the time by its own clock. */
export const alertFieldsSchema = z.object({
  flagIds: z.array(z.guid()).min(1).check(longest(200)),
  ...deliveryFields,
});

/** Asks the server to tell guardians about at-risk flags. */
export const alertRequestSchema = alertFieldsSchema.superRefine(checkDeliveryTime);

export type AlertRequest = z.infer<typeof alertRequestSchema>;

export const reportPeriodSchema = z
  .object({ kind: z.enum(['quarter', 'term']), value: z.int().min(1).max(4) })
  .refine(({ kind, value }) => kind !== 'term' || value <= 3, {
    path: ['value'],
    message: 'Choose Term 1, Term 2, or Term 3.',
  });

export type ReportPeriod = z.infer<typeof reportPeriodSchema>;

/** The fields of a report request; the server judges the time by its own clock. */
export const reportFieldsSchema = z.object({
  classIds: z.array(z.guid()).min(1).check(longest(50)),
  period: reportPeriodSchema,
  include: z
    .object({ attendance: z.boolean(), grades: z.boolean() })
    .refine(({ attendance, grades }) => attendance || grades),
  ...deliveryFields,
});

/** Asks the server to send guardians the period reports of whole classes. */
export const reportRequestSchema = reportFieldsSchema.superRefine(checkDeliveryTime);

export type ReportRequest = z.infer<typeof reportRequestSchema>;

const countSchema = z.int().min(0);

/** The server's answer to either request. */
export const queueSummarySchema = z.object({
  queued: countSchema,
  recipients: countSchema,
  skippedNoContact: countSchema,
  skippedNoConsent: countSchema,
  skippedOptedOut: countSchema,
});

export type QueueSummary = z.infer<typeof queueSummarySchema>;
