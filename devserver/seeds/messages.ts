/*
 * Queues messages to guardians as if they had been sent in the past, then gives them an outcome.
 * For each batch the clock is set to the moment of sending, and the regular queue code does the
 * rest. Afterwards each row in the queue at that time is marked as sent, failed or cancelled, so
 * it matters what is queued before that step and what after it.
 */
import type { Records } from '../backend';
import { manilaDateKey, manilaMoment } from '../manilaDates';
import { type Addressee, queueMessages } from '../messages/queue';
import type { Delivery } from '../store/serverTables';
import type { WireRow } from '../store/wireRows';
import type { Random } from './random';

const DAY_MS = 24 * 60 * 60 * 1000;

/** Messages to guardians: reports of a past period, alerts of this week, and some still to go. */
export function addMessages(
  records: Records,
  random: Random,
  userId: string,
  [first, second]: readonly WireRow<'classes'>[],
): void {
  const { store, clock } = records;
  const midnight = clock.now();
  const flags = store.where('at_risk_flags', (flag) => flag.resolved_at === null);
  // Without a class no enrollment matches and the list is empty, so a missing first or second
  // class does no harm here.
  const learnersOf = (cls: WireRow<'classes'> | undefined): Addressee[] =>
    store
      .where('enrollments', (row) => row.class_id === cls?.id)
      .map((row) => ({ schoolId: cls?.school_id ?? '', studentId: row.student_id }));
  // Flags are matched by learner and not by class, so one raised in another class counts as well.
  const atRisk = learnersOf(first).filter(({ studentId }) =>
    flags.some((flag) => flag.student_id === studentId),
  );

  // Leaves the clock at the time of the batch; the caller has to set it back.
  const queue = (
    daysAgo: number,
    time: string,
    addressees: Addressee[],
    order: Pick<Parameters<typeof queueMessages>[2], 'template' | 'channels' | 'schedule'>,
  ) => {
    const date = manilaDateKey(midnight - daysAgo * DAY_MS);
    clock.set(Date.parse(manilaMoment(date, time)));
    queueMessages(records, addressees, { ...order, userId });
  };
  queue(12, '16:42', learnersOf(second).slice(0, 14), {
    template: 'quarterly_report',
    channels: ['email', 'sms'],
    schedule: 'now',
  });
  queue(3, '12:08', atRisk, { template: 'at_risk_alert', channels: ['sms'], schedule: 'now' });
  clock.set(midnight);
  // Runs before the last batch is queued, which therefore keeps the state that the queue gave it.
  // Moved below that batch, this loop would leave no messages waiting.
  for (const row of store.rows('notification_queue')) {
    store.put('notification_queue', delivered(random, row));
  }
  // These three learners come right after the 14 who got the earlier report, so nobody is in both
  // batches.
  queue(0, '00:00', learnersOf(second).slice(14, 17), {
    template: 'quarterly_report',
    channels: ['sms'],
    schedule: 'next_window',
  });
}

/** What a teacher has sent by the end of a year: a report of every period, and alerts between them. */
export function addYearOfMessages(
  records: Records,
  random: Random,
  userId: string,
  classes: readonly WireRow<'classes'>[],
): void {
  const { store, clock } = records;
  const midnight = clock.now();
  const learners = classes.flatMap((cls) =>
    store
      .where('enrollments', (row) => row.class_id === cls.id)
      .map((row) => ({ schoolId: cls.school_id, studentId: row.student_id })),
  );
  const order = { userId, channels: ['sms'], schedule: 'now' } as const;
  for (let weeksAgo = 36; weeksAgo > 0; weeksAgo -= 1) {
    clock.set(midnight - weeksAgo * 7 * DAY_MS + 16 * 60 * 60 * 1000);
    // Weeks 36, 24 and 12 send a report to all learners. In the other weeks each learner has a 1%
    // chance of an alert, which is about five alerts among 540 learners.
    const isEndOfPeriod = weeksAgo % 12 === 0;
    queueMessages(records, isEndOfPeriod ? learners : learners.filter(() => random.chance(0.01)), {
      ...order,
      template: isEndOfPeriod ? 'quarterly_report' : 'at_risk_alert',
    });
  }
  clock.set(midnight);
  for (const row of store.rows('notification_queue')) {
    store.put('notification_queue', delivered(random, row));
  }
}

const ERRORS = ['Carrier rejected the message.', 'The number is not in service.'];

/**
 * The second chance applies just to what did not fail: of 100 messages about 14 fail, 3 are
 * cancelled (4% of 86) and 83 are sent. A sent one goes out 4 to 90 seconds after its scheduled
 * time.
 */
function delivered(random: Random, row: Delivery): Delivery {
  if (random.chance(0.14)) {
    return {
      ...row,
      status: 'failed',
      attempts: random.between(1, 3),
      last_error: random.pick(ERRORS),
    };
  }
  if (random.chance(0.04)) return { ...row, status: 'cancelled' };
  return {
    ...row,
    status: 'sent',
    attempts: 1,
    sent_at: new Date(Date.parse(row.scheduled_for) + random.between(4, 90) * 1000).toISOString(),
    provider_message_id: `local-${random.uuid().slice(0, 8)}`,
  };
}
